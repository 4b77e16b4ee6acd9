#!/usr/bin/env bash
# Installs whatever the build, the tests and the game need and this machine lacks. Quick when nothing is missing.
set -euo pipefail

packages=(
  clang-19 lld-19 llvm-19 libclang-rt-19-dev # compiler, linker, sanitizers with readable stacks
  cmake ninja-build ccache git clang-format-19
  libbullet-dev libglm-dev libfmt-dev libyaml-cpp-dev nlohmann-json3-dev
  protobuf-compiler libprotobuf-dev flatbuffers-compiler libflatbuffers-dev
  zlib1g-dev libssl-dev libboost1.81-dev ca-certificates
  libsdl2-dev libegl-dev libgles-dev libgl1-mesa-dri libpng-dev   # window, drawing without one, pictures
  libfreetype-dev fonts-roboto-unhinted fonts-tlwg-loma-ttf fonts-wqy-microhei   # letters of all languages
  libopenal-dev librecast-dev   # sound, ways for bots
  libgtest-dev libgmock-dev libbenchmark-dev
)

installed=$(dpkg-query -W -f '${Package} ${db:Status-Status}\n' "${packages[@]}" 2>/dev/null | awk '$2 == "installed" { print $1 }' || true)
missing=()
for package in "${packages[@]}"; do
  grep -qx -- "$package" <<<"$installed" || missing+=("$package")
done
[ ${#missing[@]} -eq 0 ] && exit 0

as_root=()
if [ "$(id -u)" -ne 0 ]; then
  command -v sudo >/dev/null || { echo "Missing: ${missing[*]}. Run this as root, or install sudo." >&2; exit 1; }
  as_root=(sudo)
fi
echo "Installing: ${missing[*]}"
apt=("${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -y --no-install-recommends)
# Whoever watches on a terminal sees how far it is.
[ -t 1 ] || { apt+=(-qq); exec >/dev/null; }
"${apt[@]}" update
"${apt[@]}" install "${missing[@]}"
