/**
 * Takes parameters, such as "a=1", out of the page's address, from before and behind its "#". The page isn't loaded
 * anew, and the history gets no entry.
 */
export function dropFromAddress(isSpent: (piece: string) => boolean): void {
  const address = location.pathname + without(location.search, isSpent) + without(location.hash, isSpent);
  if (address === location.pathname + location.search + location.hash) {
    return;
  }
  history.replaceState(history.state, '', address);
  // Every later address is resolved against this one.
  document.querySelector('base')?.setAttribute('href', address);
}

function without(part: string, isSpent: (piece: string) => boolean): string {
  const [before, query] = part.split(/\?(.*)/s);
  const left = query?.split('&').filter((piece) => !isSpent(piece));
  return left?.length ? `${before}?${left.join('&')}` : before!;
}
