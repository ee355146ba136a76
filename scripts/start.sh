#!/usr/bin/env bash
# Everything a fresh machine needs, then the app with its local backend at one address.
set -euo pipefail
cd "$(dirname "$0")/.."
source scripts/setup.sh

if [ "${1:-}" = dev ]; then
  export PORT=${PORT:-8080}
  # Without npx in between, which would leave the server running when it is killed.
  node_modules/.bin/vite --port $((PORT + 1)) &
  trap 'kill $! 2>/dev/null' EXIT
  DEMO_PROXY=http://127.0.0.1:$((PORT + 1)) npx tsx demo/main.ts
else
  npx vite build --logLevel warn
  exec npx tsx demo/main.ts
fi
