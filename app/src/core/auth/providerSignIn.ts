import { isTokenValid, type OAuth2ClientInfo } from "@kestrin/client";
import { serverNow } from "@/utils/serverTime";
import { signInOnTheWeb } from "@/platform/webAuth";
import type { Unfinished } from "@/utils/services/storage/Unfinished";

interface Wire {
  readonly serverAddress: string;
  readonly packageName: string;
  /** Shared with the server. It can be read out of the app, so it proves nothing by itself. */
  readonly secret: string;
  /** Where the browser returns to. */
  readonly callback: string;
}

const life = 120;
/** The name under which `state` and `server` are stored while the provider's page is open. */
export const unfinishedSignIn = "signIn";

const encoder = new TextEncoder();
const encode = (bytes: Uint8Array) =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll("+", "-")
    .replaceAll("/", "_")
    .replaceAll("=", "");

/** A JSON Web Token with HMAC-SHA512. */
const signToken = async (claims: object, secret: string): Promise<string> => {
  const parts = [{ alg: "HS512", typ: "JWT" }, claims].map((part) =>
    encode(encoder.encode(JSON.stringify(part))),
  );
  const algorithm = { name: "HMAC", hash: "SHA-512" };
  const key = await crypto.subtle.importKey("raw", encoder.encode(secret), algorithm, false, ["sign"]);
  const signature = await crypto.subtle.sign("HMAC", key, encoder.encode(parts.join(".")));
  return [...parts, encode(new Uint8Array(signature))].join(".");
};

/** The page to open, and the `state` that the returned address has to repeat. */
export const providerRequest = async (provider: OAuth2ClientInfo, wire: Wire) => {
  const state = encode(crypto.getRandomValues(new Uint8Array(24)));
  const claims = {
    pkgName: wire.packageName,
    callback: wire.callback,
    state,
    exp: Math.floor(serverNow() / 1000) + life,
  };
  const page = new URL(provider.url, wire.serverAddress);
  page.searchParams.set("request", await signToken(claims, wire.secret));
  return {
    page: page.href,
    state,
  };
};

/** The tokens; `undefined` when people changed their mind. */
export const readAnswer = ({ searchParams: query }: URL, state: string) => {
  // An answer from another app or an earlier try must not sign anybody in.
  if (query.get("state") !== state) throw new Error("The answer belongs to another sign-in");
  if (query.get("error") === "access_denied") return undefined;
  const token = query.get("accessToken") ?? undefined;
  if (!isTokenValid(token, serverNow())) throw new Error("The provider refused");
  return { token, refreshToken: query.get("refreshToken") ?? undefined };
};

/** Lets people sign in at another provider. `undefined` when they changed their mind. */
export const signInAtProvider = async (provider: OAuth2ClientInfo, wire: Wire, unfinished: Unfinished) => {
  const { page, state } = await providerRequest(provider, wire);
  // The phone may end the app behind the browser.
  await unfinished
    .keep(unfinishedSignIn, { state, server: wire.serverAddress }, life * 1000)
    .catch(() => undefined);
  const answer = await signInOnTheWeb(page, wire.callback).finally(
    () => void unfinished.done(unfinishedSignIn),
  );
  return answer && readAnswer(answer, state);
};
