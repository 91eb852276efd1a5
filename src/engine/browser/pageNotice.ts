/** What the page says when there is no game to say it. A tap loads the page anew, if nothing else is given. */
export function showPageNotice(text?: string, tapped?: () => void): void {
  const notice = document.querySelector<HTMLElement>('#notice') ?? makeNotice();
  if (text) notice.textContent = text;
  if (tapped) notice.onclick = tapped;
  notice.hidden = false;
}

/** It may be needed again. */
export function hidePageNotice(): void {
  document.querySelector('#notice')?.toggleAttribute('hidden', true);
}

/** From now on the game speaks for itself. */
export function removePageNotice(): void {
  document.querySelector('#notice')?.remove();
}

/** Over a running game, which can't be touched any more. */
function makeNotice(): HTMLElement {
  const notice = document.createElement('div');
  notice.id = 'notice';
  const game = document.querySelector<HTMLElement>('#game')!;
  for (const part of game.children) part.toggleAttribute('inert', true);
  return game.appendChild(notice);
}
