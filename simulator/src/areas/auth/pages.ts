/**
 * Builds the small HTML pages for setting a password and for agreeing to another provider's
 * sign-in. Each builder passes a title and a form to one shared frame, and puts values such as the
 * address, the token and the signed request through the escaping first, so that a quote or an
 * angle bracket in them cannot break out of the markup.
 */
const escaped = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * The title is escaped here but the body goes in as it is, so a caller must escape the values it
 * puts into the body.
 */
const page = (title: string, body: string) => `<!doctype html>
<html lang="en">
  <meta name="viewport" content="width=device-width" />
  <title>${escaped(title)}</title>
  <style>
    body { font: 16px/1.5 system-ui; max-width: 24rem; margin: 4rem auto; padding: 0 1rem }
    input, button { font: inherit; padding: 0.75rem; width: 100%; box-sizing: border-box; margin: 0.5rem 0 }
  </style>
  <h1>${escaped(title)}</h1>
  ${body}
</html>`;

/** The page for the link in an activation or reset mail. */
export const passwordPage = (email: string, path: string, member: string, token: string) =>
  page(
    "Set your password",
    `<form method="post" action="${path}">
      <p>For ${escaped(email)}</p>
      <input type="hidden" name="${member}" value="${escaped(token)}" />
      <label>New password <input type="password" name="password" autocomplete="new-password" required /></label>
      <button>Save</button>
    </form>`,
  );

/** Another provider's sign-in, as far as the app sees it. */
export const consentPage = (provider: string, who: string, request: string) =>
  page(
    provider,
    `<form method="post">
      <p>You are signed in as ${escaped(who)}.</p>
      <input type="hidden" name="request" value="${escaped(request)}" />
      <button name="answer" value="continue">Continue</button>
      <button name="answer" value="cancel">Cancel</button>
    </form>`,
  );
