# Installs the packages that package-lock.json names, when they are not there yet. A link leads to another copy's.
if [ ! -L node_modules ] && { [ ! -e node_modules/.package-lock.json ] || [ package-lock.json -nt node_modules/.package-lock.json ]; }; then
  npm ci --no-audit --no-fund --loglevel error
  touch node_modules/.package-lock.json
fi
