#!/usr/bin/env bash
# tools/lint.sh [ROOM...]  fails when clang-tidy finds something in src/ and localserver/, or in the rooms named
#                          ("localserver" counts as one). JOBS says how many batches are read at once.
set -euo pipefail
cd "$(dirname "$0")/.."

# Qt's headers are most of the work, so the sources are read in the build's batches. The analyzer looks into
# the sources that a batch includes only when its path holds the word "UnifiedSource".
tree=build/lint-UnifiedSource
mkdir -p $tree
cmake --fresh -S . -B $tree -G Ninja -DCMAKE_CXX_COMPILER=clang++-19 -DCMAKE_BUILD_TYPE=Debug -DBUILD_TESTING=OFF \
    -DCOMPILE_SKINS=OFF -DCMAKE_DISABLE_PRECOMPILE_HEADERS=ON >$tree/configure.log 2>&1 || { tail -15 $tree/configure.log; exit 1; }

# The batches of a folder, and those of its sources that are compiled alone.
units_of() {
    sed -n 's/^ *"file": "\(.*\)",\?$/\1/p' $tree/compile_commands.json |
        grep -E "/$tree/$1/(.*/)?batches/|^$PWD/$1/"
}

folders=()
[ $# -gt 0 ] || folders=(src localserver)
for room in "$@"; do
    if [ "$room" = localserver ]; then folders+=(localserver); else folders+=("src/$room"); fi
done
units=$(for folder in "${folders[@]}"; do
    units_of "$folder" || { echo "There is no room $folder." >&2; exit 1; }
done)

xargs -d '\n' -n 1 -P "${JOBS:-2}" nice -n 19 clang-tidy-19 -p $tree --quiet <<<"$units" 2>&1 |
    sed -u '/^[0-9]* warnings\? generated\.$/d'
echo "clang-tidy finds nothing."
