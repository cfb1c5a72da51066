export function AudioPlayerBar() {
  return null;
}
