/**
 * Shows a message of the page itself, for when the game can't show one. The notice in `index.html` reloads the page
 * when it is tapped, unless `tapped` is given.
 */
export function showPageNotice(text?: string, tapped?: () => void): void {
  const notice = document.querySelector<HTMLElement>('#notice') ?? makeNotice();
  if (text) notice.textContent = text;
  if (tapped) notice.onclick = tapped;
  notice.hidden = false;
}

/** Only hides the notice, as it may be needed again. */
export function hidePageNotice(): void {
  document.querySelector('#notice')?.toggleAttribute('hidden', true);
}

/** Called once the game can show its own messages. */
export function removePageNotice(): void {
  document.querySelector('#notice')?.remove();
}

/** Lays a notice over the running game, which can't be touched any more. */
function makeNotice(): HTMLElement {
  const notice = document.createElement('div');
  notice.id = 'notice';
  const game = document.querySelector<HTMLElement>('#game')!;
  for (const part of game.children) part.toggleAttribute('inert', true);
  return game.appendChild(notice);
}
