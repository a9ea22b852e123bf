#!/bin/bash
# Feeds the codec damaged answers for some seconds: run.sh [SECONDS]. What it finds is kept in build/fuzz.
set -e
here=$(cd "$(dirname "$0")" && pwd)
build=$here/../../build/fuzz
cmake -S "$here" -B "$build" -G Ninja -DCMAKE_CXX_COMPILER=clang++-19 >/dev/null
cmake --build "$build" >"$build/log" || { cat "$build/log"; exit 1; }
mkdir -p "$build/corpus"
printf "$(grep -v '^#' "$here/../remote/answer.hex" | tr -d '\n' | sed 's/../\\x&/g')" >"$build/corpus/answer"
cd "$build"
export ASAN_OPTIONS=detect_leaks=0
./amf_fuzz -max_total_time="${1:-10}" -timeout=5 -rss_limit_mb=1024 -max_len=2097152 corpus >log 2>&1 ||
    { grep -v '^#' log | tail -50; exit 1; }
echo "the codec stood $(ls corpus | wc -l) kinds of damage"
