#!/bin/sh
# Takes a picture of a scene or a template, from a place towards another. A template is framed by itself without them.
#
#     tools/look.sh varno_town /tmp/town.png 1430 62 1330  1430 50 1430
#     tools/look.sh Maps/Barn /tmp/barn.png
set -e
[ $# -ge 2 ] || { sed -n '2,5s/^# \?//p' "$0"; exit 2; }
root=$(dirname "$0")/..
what=$1 file=$2
shift 2
scene=Studio show="show $what"
if [ -f "$root/content/scenes/$what.yaml" ] || [ -f "$root/samples/content/scenes/$what.yaml" ]; then
    scene=$what show=
fi
look="look $*"
[ -n "$show$*" ] || look=
preset=release
[ ! -d "$root/build/checked" ] || preset=checked
"$root/tools/build.sh" $preset samples
printf '%s\n' "$show" "$look" "picture '$file'" | "$root/build/$preset/samples/samples" --headless --scene "$scene" --script -
