#!/usr/bin/env bash
# tools/build.sh PRESET [TARGET...]: installs what is missing, then builds. Whoever watches on a terminal sees how far
# it is; a log gets only what went wrong. Nothing goes to standard output, which belongs to what is run next.
set -euo pipefail
cd "$(dirname "$0")/.."
exec >&2
preset=$1
shift

tools/setup.sh
if [ ! -f "build/$preset/build.ninja" ]; then
  echo "Preparing the first $preset build, which takes a few minutes"
  cmake --preset "$preset" >/dev/null
fi
quiet=()
[ -t 2 ] || quiet=(--quiet)
NINJA_STATUS="[%p, %es] " ninja -C "build/$preset" "${quiet[@]}" "$@"
