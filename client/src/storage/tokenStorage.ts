import { createTurns } from "../http/inTurn";
import type { OvStorage } from "./OvStorage";

export interface TokenPair {
  readonly token?: string | undefined;
  readonly refreshToken?: string | undefined;
}

const TOKEN = "jwt_token";
const REFRESH_TOKEN = "refresh_token";
const ISSUER = "jwt_server";

export type TokenStorage = ReturnType<typeof createTokenStorage>;

/** Keeps the token pair together with the server that issued it. One step at a time, so pairs never mix. */
export const createTokenStorage = (storage: OvStorage) => {
  const inTurn = createTurns();

  const put = (key: string, value: string | undefined) =>
    value === undefined ? storage.deleteItem(key) : storage.setItem(key, value);

  const forget = async () => {
    await storage.deleteItem(TOKEN);
    await storage.deleteItem(REFRESH_TOKEN);
    await storage.deleteItem(ISSUER);
  };

  return {
    /** The stored pair, unless another server issued it. One without a name is from before names were kept. */
    read: (server: string) =>
      inTurn(async (): Promise<TokenPair> => {
        const issuer = await storage.getItem(ISSUER);
        if (issuer && issuer !== server) {
          await forget();
          return {};
        }
        const token = await storage.getItem(TOKEN);
        const refreshToken = await storage.getItem(REFRESH_TOKEN);
        return { token: token ?? undefined, refreshToken: refreshToken ?? undefined };
      }),

    write: (server: string, { token, refreshToken }: TokenPair) =>
      inTurn(async () => {
        if ((await storage.getItem(ISSUER)) !== server) {
          // An interrupted write must not leave one server's name on another's token.
          await forget();
          await storage.setItem(ISSUER, server);
        }
        await put(TOKEN, token);
        await put(REFRESH_TOKEN, refreshToken);
      }),

    clear: () => inTurn(forget),
  };
};
