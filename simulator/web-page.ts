/** A page of the web as the app leads to it. The content is markup. */
export function webPage(title: string, content: string): string {
  return `<!doctype html>
<html lang="de">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <meta name="color-scheme" content="light dark">
  <link rel="icon" href="data:,">
  <title>${title}</title>
  <style>
    body { max-width: 480px; margin: 24px auto; padding: 0 24px; font: 16px/1.5 system-ui }
    form { display: grid; gap: 16px }
    label { display: grid; gap: 4px }
    input, button { min-height: 48px; padding: 0 12px; font: inherit }
  </style>
  <h1>${title}</h1>
  ${content}
</html>`;
}
