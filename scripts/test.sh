#!/usr/bin/env bash
# Types, lint, format, unit tests, build, browser tests.
set -euo pipefail
cd "$(dirname "$0")/.."
source scripts/setup.sh

if [ -z "${CHROMIUM:-}" ] && ! compgen -G '/usr/bin/chromium*' >/dev/null; then
  if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    apt-get update -qq
    apt-get install -y -qq chromium-headless-shell fonts-noto-cjk || apt-get install -y -qq chromium fonts-noto-cjk
  else
    npx playwright install --only-shell chromium
  fi
fi

run() {
  local started=$SECONDS log
  log=$(mktemp)
  if "${@:2}" >"$log" 2>&1; then echo "✓ $1 ($((SECONDS - started)) s)"; else cat "$log"; echo "✗ $1"; return 1; fi
}

run types npx vue-tsc --noEmit -p tsconfig.json & types=$!
run lint npx eslint . --max-warnings 0 --cache --cache-location node_modules/.cache/eslint & lint=$!
run format npx prettier --check . --log-level warn & format=$!
run build npx vite build --logLevel warn & build=$!
npx vitest run
for job in $types $lint $format $build; do wait "$job"; done
npx playwright test
