#!/usr/bin/env bash
# The long runs, under the sanitizers. Each takes some minutes, prints its figures and leaves its logs in build/endure.
#
#     tools/endure.sh thumb [SEED]     an hour or more of a random thumb: the lobby, and a hostile match of every mode
#     tools/endure.sh links [PATTERN]  the links are cut or fall silent at every step from login to result, or at those
#                                      like '*Leave*'
#     tools/endure.sh matches [COUNT]  100 matches in one process, with memory, objects and listeners counted
set -euo pipefail
cd "$(dirname "$0")/.."
export UBSAN_OPTIONS="print_stacktrace=1:${UBSAN_OPTIONS:-}"
game=build/checked/src/app/varno tests=build/checked/tests/app_tests logs=build/endure
mkdir -p $logs

# run LOG COMMAND...: of a failure it shows the end.
run() {
  local log=$logs/$1.log
  shift
  "$@" >"$log" 2>&1 && return
  tail -n 8 "$log" | cut -c1-200
  echo "FAILED, see $log"
  return 1
}

thumb() {
  tools/build.sh checked varno
  printf '%s\n' "play tests/journeys/first-login.play" "seed the thumb with $1" \
    "play tests/journeys/thumb/every-mode.play" "fiddle until the game has run for 3600 within 3600" \
    "play tests/journeys/thumb/home.play" "print the time" | run "thumb-$1" $game --headless --script -
  echo "Seed $1: $(grep -c '^the thumb' "$logs/thumb-$1.log") moves in $(grep '^[0-9]* s of game time' "$logs/thumb-$1.log")"
}

one_cut() { run "cut-${1#*/}" $tests --gtest_filter="$1" && grep 'home after' "$logs/cut-${1#*/}.log"; }

links() {
  tools/build.sh checked app_tests
  export VARNO_EVERY_CUT=1 tests logs
  export -f run one_cut
  $tests --gtest_list_tests --gtest_filter="CutLinks.*/$1" | awk '/^  / { print "CutLinks." $1 }' |
    xargs -P "${JOBS:-$(nproc)}" -n 1 bash -c 'one_cut "$0"'
}

matches() {
  tools/build.sh checked app_tests
  VARNO_MATCHES=$1 run matches $tests --gtest_filter='ManyMatches.*'
  grep '^after [0-9]* matches' $logs/matches.log
}

case ${1:-} in
  thumb) thumb "${2:-1}" ;;
  links) links "${2:-*}" ;;
  matches) matches "${2:-100}" ;;
  *) sed -n '2,7s/^# \?//p' "$0"; exit 2 ;;
esac
