import { acceptPress } from '../../../../core/acceptPress';

// Ignores the second half of a double tap on any button of the page, except on those with `data-repeats`.
addEventListener(
  'click',
  (event) => {
    const button = (event.target as Element).closest<HTMLElement>('button');
    if (!button || acceptPress({ nativeEvent: event }, 'repeats' in button.dataset)) return;
    event.stopImmediatePropagation();
  },
  { capture: true },
);
