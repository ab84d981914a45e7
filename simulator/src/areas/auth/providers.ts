import { jwtVerify } from "jose";
import { badRequest, notFound, type Simulator } from "../../area";
import { consentPage } from "./pages";
import type { People } from "../people/people";
import type { SignIn } from "./signIn";

export const OAUTH_PROVIDERS = [
  { name: "Google", icon: "google-logo", url: "/oauth2/authorization/google" },
  { name: "GitHub", icon: "github-logo", url: "/oauth2/authorization/github" },
];

/**
 * Signing in through another provider. The app opens the provider's `url` on this server with the query
 * parameter `request`: a token signed with HS512 and the shared secret, with the claims `pkgName`, `exp`,
 * `state`, and `callback`, the address to return to. The browser then goes to that address with
 * `accessToken`, `refreshToken`, `scope` (while a second factor is due) and `state`, or with `error` and `state`.
 */
export function providersArea({ http, clock }: Simulator, people: People, signIn: SignIn, secret: string) {
  const key = new TextEncoder().encode(secret);

  const read = async (request: unknown) => {
    const options = { algorithms: ["HS512"], currentDate: new Date(clock.now()), requiredClaims: ["exp"] };
    const { payload } = await jwtVerify(String(request), key, options).catch(() => {
      throw badRequest("The app's request is not signed, or has expired");
    });
    if (typeof payload.callback !== "string" || !URL.canParse(payload.callback))
      throw badRequest("The address to return to is missing");
    return { callback: payload.callback, state: typeof payload.state === "string" ? payload.state : "" };
  };

  http.get("/oauth2/authorization/:provider", async (request) => {
    const provider = OAUTH_PROVIDERS.find(({ url }) => url === request.req.path);
    if (!provider) throw notFound();
    const signed = request.req.query("request") ?? "";
    await read(signed);
    return request.html(consentPage(provider.name, people.demo.demo.email, signed));
  });

  http.post("/oauth2/authorization/:provider", async (request) => {
    const fields: Record<string, unknown> = await request.req.parseBody().catch(() => ({}));
    const { callback, state } = await read(fields.request);
    const back = new URL(callback);
    if (fields.answer === "continue") {
      const { token, refreshToken, scope } = signIn.admit(people.demo.demo);
      back.searchParams.set("accessToken", token);
      if (refreshToken) back.searchParams.set("refreshToken", refreshToken);
      if (scope) back.searchParams.set("scope", scope);
    } else back.searchParams.set("error", "access_denied");
    back.searchParams.set("state", state);
    return request.redirect(back.href, 303);
  });
}
