#!/usr/bin/env bash
# gallery.sh FOLDER: writes FOLDER/index.html, one page with all pictures that the walk has left there.
set -euo pipefail
shopt -s nullglob
cd "$1"
ways=$(for picture in */*/*.png; do basename "${picture%/*}"; done | sort -u)
{
    cat <<'HEAD'
<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Mahjong: the walk</title>
<style>
  body { margin: 0 24px 24px; background: #0b2a20; color: #f4ecd8; font: 15px sans-serif; }
  nav { position: sticky; top: 0; padding: 12px 0; background: inherit; }
  a { color: #f0b95a; text-decoration: none; }
  nav a { margin-right: 12px; }
  h2 { scroll-margin-top: 64px; }
  section { display: flex; flex-wrap: wrap; gap: 12px; }
  figure { margin: 0; }
  img { display: block; height: 220px; border-radius: 6px; }
</style>
HEAD
    echo "<nav>$(for way in $ways; do echo "<a href=\"#$way\">$way</a>"; done)</nav>"
    for way in $ways; do
        echo "<h2 id=\"$way\">$way</h2>"
        for folder in */"$way"; do
            echo "<h3>${folder%/*}</h3><section>"
            for picture in "$folder"/*.png; do
                name=$(basename "$picture" .png)
                echo "<figure><a href=\"$picture\"><img loading=\"lazy\" src=\"$picture\" alt=\"$name\"></a>"
                echo "<figcaption>$name</figcaption></figure>"
            done
            echo "</section>"
        done
    done
} >index.html
