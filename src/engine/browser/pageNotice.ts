/** Shows the button that the page keeps for when there is no game to show; it loads the page anew. */
export function showPageNotice(text?: string): void {
  const notice = document.querySelector<HTMLElement>('#notice');
  if (!notice) return;
  if (text) notice.textContent = text;
  notice.hidden = false;
}

/** From now on the game speaks for itself. */
export function removePageNotice(): void {
  document.querySelector('#notice')?.remove();
}
