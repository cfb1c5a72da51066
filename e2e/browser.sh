#!/bin/sh
# The browser without the suggestions of its address bar: for each new page it would draw them anew,
# unseen, and take a second of the processor. Nor does a sandboxed frame get a process of its own: its
# first requests and timers would slip past a journey's routes and clock. Playwright names features to
# switch off, too, and only the last such list counts, so ours joins that one.
for argument; do
  shift
  case $argument in
    --disable-features=*)
      argument=$argument,IsolateSandboxedIframes,WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIOmniboxFullPopup
      ;;
  esac
  set -- "$@" "$argument"
done
exec "$CHROMIUM" "$@"
