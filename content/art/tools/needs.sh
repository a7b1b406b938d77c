#!/bin/sh
# Names what the art scripts need and this machine lacks; "sh needs.sh install" fetches it (Debian, Ubuntu; as root).
# Building and playing the game needs none of it: the results are committed.
missing=
for pair in blender:blender pngquant:pngquant rsvg-convert:librsvg2-bin; do
    command -v "${pair%:*}" > /dev/null || missing="$missing ${pair#*:}"
done
# Blender uses the system's Python, so these serve the scripts inside and outside it.
for pair in numpy:numpy PIL:pil scipy:scipy cv2:opencv fontTools:fonttools; do
    /usr/bin/python3 -c "import ${pair%:*}" 2> /dev/null || missing="$missing python3-${pair#*:}"
done
[ -z "$missing" ] && exit 0
[ "$1" = install ] && exec apt-get install -y $missing
echo "Missing:$missing. Install with: sh $0 install" >&2
exit 1
