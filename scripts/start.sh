#!/usr/bin/env bash
# Everything a fresh machine needs, then the app with its local backend at one address.
set -euo pipefail
cd "$(dirname "$0")/.."
source scripts/setup.sh

if [ "${1:-}" = dev ]; then
  exec npx tsx demo/main.ts dev
else
  npx vite build --logLevel warn
  exec npx tsx demo/main.ts
fi
