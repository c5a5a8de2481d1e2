let parkedLink = '';

/** Keeps the link that opened the app until there is a screen that can follow it. */
export function parkAppLinks(): void {
  window.openAppLink = (link) => (parkedLink = link);
}

/** Hands over the parked link, if there is one, and every later link. */
export function followAppLinks(follow: (link: string) => void): void {
  // The shell gets its answer before the app begins to work.
  window.openAppLink = (link) => setTimeout(() => follow(link));
  if (parkedLink) follow(parkedLink);
  parkedLink = '';
}
