#!/usr/bin/env bash
# on-debian.sh NUMBER COMMAND...: runs a command in a fresh clone of the last commit on a bare Debian 12 or 13. The first
# call makes that system in build/debian-NUMBER, the next ones find it there, with the packages installed.
set -euo pipefail
source "$(dirname "$0")/setup.sh"
names=([12]=bookworm [13]=trixie)
name=${names[${1:?the number of a Debian}]:?is no Debian that is known here}
root=$PWD/build/debian-$1

if [ ! -e "$root/made" ]; then
    install_packages debootstrap
    say "Making a bare Debian $1"
    as_root debootstrap --variant=minbase --include=ca-certificates,git "$name" "$root" >"$root.log" ||
        { tail -5 "$root.log"; die "It could not be made; $root.log says more."; }
    # What leads this machine to its packages has to lead there, too.
    as_root cp /etc/ssl/certs/ca-certificates.crt "$root/etc/ssl/certs"
    apt-config dump | grep '^Acquire::http' | as_root tee "$root/etc/apt/apt.conf.d/machine" >/dev/null || true
    [ ! -f ~/.npmrc ] || as_root cp ~/.npmrc "$root/root"
    as_root touch "$root/made"
fi

# All that is mounted there goes with the command, however it ends: whoever deletes build/ meets none of this machine's
# devices in it.
ccache=${CCACHE_DIR:-$HOME/.cache/ccache}
mkdir -p "$ccache"
as_root unshare --mount --pid --fork --kill-child bash -euc '
    root=$1 clone=$2 ccache=$3
    mkdir -p "$root/root/.cache/ccache"
    mount --bind "$ccache" "$root/root/.cache/ccache"
    mount --rbind /dev "$root/dev"
    mount -t proc proc "$root/proc"
    rm -rf "$root/root/mahjong"
    git clone -q "$clone" "$root/root/mahjong"
    exec env -u DISPLAY -u WAYLAND_DISPLAY -u XDG_RUNTIME_DIR -u CCACHE_DIR HOME=/root PATH=/usr/sbin:/usr/bin:/sbin:/bin \
        chroot "$root" sh -c "cd && cd mahjong && exec \"\$@\"" "${@:3}"
' - "$root" "$PWD" "$ccache" "${@:2}"
