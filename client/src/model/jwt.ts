import { FormatError, number, object, type JsonObject } from "./read";

/** What a JSON Web Token says. Its signature is the server's business. */
export const claimsOf = (token: string): JsonObject => {
  const parts = token.split(".");
  if (parts.length !== 3) throw new FormatError("A token has three parts");
  const bytes = Uint8Array.from(atob(parts[1]!.replace(/-/g, "+").replace(/_/g, "/")), (character) =>
    character.charCodeAt(0),
  );
  return object(JSON.parse(new TextDecoder("utf-8", { fatal: true }).decode(bytes)));
};

/** Whether a token is still in time by the server's clock; it is so until the end of the second that it names. */
export const isTokenValid = (token: string | undefined, now: number): token is string => {
  if (token === undefined) return false;
  try {
    return Math.floor(now / 1000) <= Math.trunc(number(claimsOf(token)["exp"]));
  } catch {
    // The reason would quote the token, so it stays out of the log.
    console.warn("A token that can't be read counts as expired");
    return false;
  }
};
