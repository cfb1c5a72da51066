// The browser writes the page's colours into copied text. Those of the dark scheme would arrive in a mail as black bars.

const { documentElement: page } = document;
const LIGHT = 'light copying';
let scheme = '';

function copyInLight() {
  if (page.className !== LIGHT) scheme = page.className;
  page.className = LIGHT;
  // The copy is made right after the event. This callback runs before the next frame is drawn.
  requestAnimationFrame(restore);
}

function restore() {
  if (page.className === LIGHT) page.className = scheme;
}

addEventListener('copy', copyInLight);
addEventListener('cut', copyInLight);
// What is cut is deleted after it was copied, and the browser may write colours into the lines that it joins.
addEventListener('beforeinput', restore);
