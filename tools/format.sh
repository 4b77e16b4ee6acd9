#!/usr/bin/env bash
# Brings all code into the format of .clang-format. With --check it only says what is not in it.
set -euo pipefail
cd "$(dirname "$0")/.."
tools/setup.sh

format() {
  git ls-files -z --cached --others --exclude-standard '*.h' '*.cpp' |
    while IFS= read -r -d '' file; do [ ! -f "$file" ] || printf '%s\0' "$file"; done |
    xargs -0 -P "$(nproc)" -n 40 clang-format-19 "$@"
}

if [ "${1:-}" != --check ]; then
  format -i
elif ! format --dry-run --Werror; then
  echo "Not all code is in its format: tools/format.sh mends that." >&2
  exit 1
fi
