/** A small web page in the looks of the venue: bank, stories, social networks. */
export function page(title: string, body: string): string {
  // Title and body go into the markup exactly as given, so callers hand over finished HTML; the
  // staff screen passes even its script this way. The class names are shared with the callers:
  // button, quiet and pair stand in their markup, and renaming one here would leave it unstyled
  // there. The quiet rule comes after the button rule because order decides between selectors of
  // equal weight.
  return `<!doctype html>
<html lang="ru">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <style>
    * { box-sizing: border-box; }
    body { margin: 0 auto; max-width: 480px; padding: 24px 16px; color: #3a2a20; background: #fff;
      font: 16px/1.5 system-ui, sans-serif; }
    h1 { margin: 0 0 8px; font-size: 24px; line-height: 1.2; }
    img { display: block; width: 100%; border-radius: 16px; }
    label { display: block; margin: 12px 0; color: #7c6a5d; font-size: 14px; }
    input { display: block; width: 100%; margin-top: 4px; padding: 12px; border: 1px solid #eadfd3;
      border-radius: 10px; color: #3a2a20; font: inherit; font-size: 16px; }
    .button { display: grid; place-content: center; text-decoration: none; }
    button, .button { width: 100%; min-height: 48px; margin: 8px 0 0; border: 0; border-radius: 12px;
      color: #fff; background: #b54a26; font: inherit; font-weight: 600; }
    .quiet { color: #b54a26; background: #f9e6dc; }
    .pair { display: grid; grid-template-columns: 1fr 1fr; gap: 12px; }
    .sum { margin: 0; font-size: 32px; font-weight: 700; }
    small { display: block; margin-top: 16px; color: #7c6a5d; text-align: center; }
  </style>
  ${body}
</html>`;
}
