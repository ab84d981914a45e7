import { createTurns } from "../http/inTurn";
import type { OvStorage } from "./OvStorage";

export interface TokenPair {
  readonly token?: string | undefined;
  readonly refreshToken?: string | undefined;
}

const TOKEN = "jwt_token";
const REFRESH_TOKEN = "refresh_token";
const ISSUER = "jwt_server";
/** The names under which a session is stored. */
export const sessionKeys: readonly string[] = [TOKEN, REFRESH_TOKEN, ISSUER];

export type TokenStorage = ReturnType<typeof createTokenStorage>;

/** Stores the token pair together with the server that issued it. A mutex keeps two pairs from mixing. */
export const createTokenStorage = (storage: OvStorage) => {
  const inTurn = createTurns();

  const put = (server?: string, { token, refreshToken }: TokenPair = {}) =>
    storage.setItems({ [ISSUER]: server, [TOKEN]: token, [REFRESH_TOKEN]: refreshToken });

  return {
    /**
     * The stored pair, unless another server issued it. A pair without an issuer is from an older version, which didn't
     * store one.
     */
    read: (server: string) =>
      inTurn(async (): Promise<TokenPair> => {
        const issuer = await storage.getItem(ISSUER);
        if (issuer && issuer !== server) return {};
        const token = await storage.getItem(TOKEN);
        const refreshToken = await storage.getItem(REFRESH_TOKEN);
        return { token: token ?? undefined, refreshToken: refreshToken ?? undefined };
      }),

    write: (server: string, pair: TokenPair) => inTurn(() => put(server, pair)),

    clear: () => inTurn(() => put()),

    /** Leaves alone what another window has stored in the meantime. */
    clearToken: (token: string | undefined) =>
      inTurn(async () => {
        if ((await storage.getItem(TOKEN)) === token) await put();
      }),
  };
};
