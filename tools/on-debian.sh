#!/usr/bin/env bash
# on-debian.sh NUMBER COMMAND...: runs a command in a fresh clone of the last commit on a bare Debian 12 or 13. The first
# call makes that system in build/debian-NUMBER, the next ones find it there, with the packages installed.
set -euo pipefail
source "$(dirname "$0")/setup.sh"
names=([12]=bookworm [13]=trixie)
name=${names[${1:?the number of a Debian}]:?is the name of no Debian that is known here}
root=$PWD/build/debian-$1
# Of two calls, the second waits.
exec 9>"$root.lock"
flock 9

# All that is mounted there goes with its command, however that ends: whoever deletes build/ meets none of this
# machine's devices in it.
if [ ! -e "$root/made" ]; then
    install_packages debootstrap
    say "Making a bare Debian $1"
    as_root rm -rf --one-file-system "$root"
    as_root unshare --mount debootstrap --variant=minbase --include=ca-certificates,git "$name" "$root" >"$root.log" ||
        { tail -5 "$root.log"; die "It could not be made; $root.log says more."; }
    # An installer would write it.
    as_root cp /etc/hosts "$root/etc"
    # What leads this machine to its packages has to lead there, too.
    as_root cp /etc/ssl/certs/ca-certificates.crt "$root/etc/ssl/certs"
    apt-config dump | grep '^Acquire::http' | as_root tee "$root/etc/apt/apt.conf.d/machine" >/dev/null || true
    [ ! -f ~/.npmrc ] || as_root cp ~/.npmrc "$root/root"
    as_root touch "$root/made"
fi

ccache=${CCACHE_DIR:-$HOME/.cache/ccache}
mkdir -p "$ccache"
as_root unshare --mount --pid --fork --kill-child bash -euc '
    root=$1 clone=$2 ccache=$3
    unset DISPLAY WAYLAND_DISPLAY XDG_RUNTIME_DIR TMPDIR CCACHE_DIR
    export HOME=/root PATH=/usr/sbin:/usr/bin:/sbin:/bin DEBIAN_FRONTEND=noninteractive
    mkdir -p "$root/root/.cache/ccache"
    # What root writes into it, no other user could change.
    [ -n "${SUDO_UID-}" ] || mount --bind "$ccache" "$root/root/.cache/ccache"
    mount --rbind /dev "$root/dev"
    mount -t proc proc "$root/proc"
    # An earlier call may have been broken off while it installed packages.
    chroot "$root" sh -c "dpkg --configure -a && apt-get install -fyqq" >/dev/null
    rm -rf "$root/root/mahjong"
    git clone -q "$clone" "$root/root/mahjong"
    exec chroot "$root" sh -c "cd && cd mahjong && exec \"\$@\"" "${@:3}"
' - "$root" "$PWD" "$ccache" "${@:2}"
