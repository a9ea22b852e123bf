#!/usr/bin/env bash
# Lets the compiler read the code for Android, with the JDK's jni.h in place of the NDK's. That checks names and
# types and nothing else: not the Java signatures, and not that it runs.
set -euo pipefail
cd "$(dirname "$0")/.."
jni=$(ls -d /usr/lib/jvm/*/include/jni.h 2>/dev/null | head -1) || true
[ -n "$jni" ] || { echo "There is no JDK; default-jdk-headless has one." >&2; exit 1; }
for file in $(grep -rl --include='*.cpp' Q_OS_ANDROID src); do
    clang++-19 -std=c++20 -fsyntax-only -fPIC -Wall -Wextra -Werror -DQ_OS_ANDROID -DQT_NO_KEYWORDS -Isrc \
        $(pkg-config --cflags-only-I Qt6Quick | sed 's/-I/-isystem /g') \
        -isystem "${jni%/*}" -isystem "${jni%/*}/linux" "$file"
    echo "  $file"
done
echo "The code for Android compiles."
