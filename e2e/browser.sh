#!/bin/sh
# The browser without the suggestions of its address bar: for each new page it would draw them anew,
# unseen, and take a second of the processor. Playwright names features to switch off, too, and only
# the last such list counts, so ours joins that one.
for argument; do
  shift
  case $argument in
    --disable-features=*)
      argument=$argument,WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIOmniboxFullPopup
      ;;
  esac
  set -- "$@" "$argument"
done
exec "$CHROMIUM" "$@"
