#!/usr/bin/env bash
# The tests are compiled with clang, the release with GCC, which warns of some things more. This lets GCC read
# the .cpp files that differ from main (or from the commit given), with the flags of build/dev.
set -euo pipefail
cd "$(dirname "$0")/.."
root=$PWD
changed=$(git diff --name-only --diff-filter=d "$(git merge-base "${1:-main}" HEAD)" -- '*.cpp')
[ -n "$changed" ] || { echo "There is nothing to read: no .cpp file differs from ${1:-main}."; exit; }
cd build/dev

for file in $changed; do
    included=${file#src/}
    grep -rlF --include='*.cpp' "#include \"${included#tests/}\"" "$PWD" || echo "$root/$file"
done | sort -u | while read -r unit; do
    # What this build doesn't compile (tools, benchmarks) has no command.
    ninja -t commands -s "$unit^" 2>/dev/null | grep 'clang++' || true
done | sed -E 's/.*clang\+\+\S* /g++ -fsyntax-only -Wno-subobject-linkage /
               s/ -Xclang -include-pch -Xclang [^ ]+//; s/ -Xclang / /g; s/ -Wno-deprecated-declarations//; s/ -MD .* -c / /' |
    xargs -r -d '\n' -n 1 -P "${CMAKE_BUILD_PARALLEL_LEVEL:-$(nproc)}" sh -c
echo "GCC has nothing against the changed files."
