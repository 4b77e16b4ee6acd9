#!/usr/bin/env bash
# The long runs, under the sanitizers. Each takes some minutes, prints its figures and leaves its logs in build/endure.
#
#     tools/endure.sh thumb [SEED]     an hour or more of a random thumb: the lobby, and a hostile match of every mode
#     tools/endure.sh thumb SEED 4     half an hour of four thumbs in the same matches, each in a program of its own
#     tools/endure.sh links [PATTERN]  the links are cut or fall silent, or the game starts anew, at every step or at those
#                                      like '*Leave*'
#     tools/endure.sh matches [COUNT]  100 matches in one process, with memory, objects and listeners counted
#     tools/endure.sh fair [COUNT]     12 titan matches of a decent player with each titan, weapon and mode, and how many
#                                      he has won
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

# Each seed has the display of a phone, or of a tablet.
thumb() {
  local displays=(1280x720 2340x1080 2400x1080 1920x1200)
  local display=${displays[$1 % 4]}
  tools/build.sh checked varno
  printf '%s\n' "play tests/journeys/first-login.play" "seed the thumb with $1" \
    "play tests/journeys/thumb/every-mode.play" "fiddle until the game has run for 3600 within 3600" \
    "play tests/journeys/thumb/home.play" "print the time" | run "thumb-$1" $game --headless --size "$display" --script -
  echo "Seed $1 on $display: $(grep -c '^the thumb' "$logs/thumb-$1.log") moves in $(grep '^[0-9]* s of game time' "$logs/thumb-$1.log")"
}

# The first program starts the others, and all of them play in step.
thumbs() {
  tools/build.sh checked varno
  local seed=$1 phone script=$logs/thumb-$1-of
  {
    echo "play tests/journeys/first-login.play"
    for ((phone = 2; phone <= $2; ++phone)); do
      printf '%s\n' "play ../../tests/journeys/steps/log-in.play" "wait until touchable LanguageChoose/BtnSelect" \
        "touch LanguageChoose/BtnSelect" "touch NameInput" "type \"Thumb $phone\"" "touch CreateBtn" \
        "touch ChooseCountry/BtnSelect" "seed the thumb with $((10 * seed + phone))" \
        "play ../../tests/journeys/thumb/guest.play" >"$script-$phone.play"
      echo "let another player play $script-$phone.play"
    done
    printf '%s\n' "seed the thumb with $((10 * seed + 1))" "wait until the other players are $(($2 - 1)) within 60" \
      "play tests/journeys/thumb/together.play" "print the time"
  } | run "thumb-$seed-of-$2" $game --headless --script -
  echo "Seed $seed: $(grep -c '^the thumb' "$logs/thumb-$seed-of-$2.log") moves in $(grep '^[0-9]* s of game time' "$logs/thumb-$seed-of-$2.log")"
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

one_fight() {
  local mode=$1 titan=$2 weapon=$3 seed=$4 log=fight-${1// /-}-$2-$3-$4
  printf '%s\n' "let new players have a career" "play tests/journeys/first-login.play" \
    "let the player's titan be $titan" "let the player's titan carry $weapon 72004" "let the next titan match be $mode" \
    "play tests/journeys/steps/into-the-arena.play" "let the bots hunt" "fight to the end as $seed" |
    run "$log" $game --headless --script - &&
    echo "$mode, titan $titan with $weapon: $(grep -o 'The match is [a-z]*' "$logs/$log.log")"
}

fair() {
  tools/build.sh checked varno
  export game logs
  export -f run one_fight
  local seed kit
  for ((seed = 1; seed <= $1; ++seed)); do
    for kit in "of teams:71001:72100" "of teams:71003:72100" "of teams:71002:"{72100,72001,72003,72007} \
      "solo:71002:72100" "for strongholds:71002:72100"; do
      echo "$kit:$seed"
    done
  done | xargs -P "${JOBS:-$(nproc)}" -d '\n' -n 1 bash -c 'IFS=: read -r -a kit <<<"$0"; one_fight "${kit[@]}"' | sort | uniq -c
}

case ${1:-} in
  thumb) if ((${3:-1} > 1)); then thumbs "$2" "$3"; else thumb "${2:-1}"; fi ;;
  links) links "${2:-*}" ;;
  matches) matches "${2:-100}" ;;
  fair) fair "${2:-12}" ;;
  *) sed -n '2,10s/^# \?//p' "$0"; exit 2 ;;
esac
