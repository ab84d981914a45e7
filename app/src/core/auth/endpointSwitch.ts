import { createTurns, type OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import type { OvClientService } from "@/utils/services/session/OvClientService";
import type { EndpointService } from "@/utils/services/storage/EndpointService";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import type { Login } from "./Login";

interface Needs {
  readonly client: OrvantaClient;
  readonly session: OvClientService;
  readonly endpoint: EndpointService;
  readonly login: Login;
}

interface SignInLink {
  /** Address of the server that gave the link out. */
  readonly server: string;
  /** Good for one sign-in. */
  readonly secret: string;
}

const local = /^(localhost|127\.0\.0\.1)$/;

/**
 * Reads a sign-in link. `uri` is the whole link; without it the secret is for the server in use. The secret is worth as
 * much as a password, so the server must be reached over https, except on this machine.
 */
export const readSignInLink = (query: URLSearchParams, serverInUse: string): SignInLink | undefined => {
  const secret = query.get("secret");
  const address = URL.parse(query.get("uri") ?? serverInUse);
  if (!secret || !address) return undefined;
  const isSafe =
    address.protocol === "https:" || (address.protocol === "http:" && local.test(address.hostname));
  return isSafe ? { server: address.origin, secret } : undefined;
};

const originOf = (address: string) => URL.parse(address)?.origin;

const inTurn = createTurns();

const moveTo = ({ session, endpoint }: Needs, server: string) =>
  inTurn(async () => {
    await session.reInit(server);
    await endpoint.setEndpoint(server);
  });

/** The next person who signs in at the wall would send their password to the new server. */
const askAtWall = async (wish: string) => {
  if (!(await wallLock.passes(wish))) throw new SaveCalledOff();
};

export type SwitchStep = "fetch" | "move" | "signIn";

/**
 * Signs in with a link, at another server if it says so. No token of this account goes there, and when anything
 * fails the app stays with the server that it had.
 */
export const signInByLink = async (
  needs: Needs,
  { server, secret }: SignInLink,
  onStep: (step: SwitchStep) => void,
): Promise<void> => {
  const { endpoint, login } = needs;
  const before = await endpoint.getEndpoint();
  const moves = originOf(before) !== server;
  if (moves || login.state.getState().userLoaded) await askAtWall(S.signIn);
  let hasMoved = false;
  try {
    await login.enter(async (client, config) => {
      onStep("fetch");
      const { token, refreshToken } = await client.getLoginDataBySecretKey(server, secret, config);
      config.signal.throwIfAborted();
      if (client.getAccessToken()) await login.logout();
      config.signal.throwIfAborted();
      if (moves) {
        onStep("move");
        hasMoved = true;
        await moveTo(needs, server);
        config.signal.throwIfAborted();
      }
      onStep("signIn");
      await client.setUserFromJwtToken(token, refreshToken);
    });
  } catch (error) {
    if (hasMoved) await moveTo(needs, before);
    throw error;
  }
};

export const returnToDefaultServer = async (needs: Needs): Promise<void> => {
  await askAtWall(S.rstHostDefault);
  await moveTo(needs, needs.endpoint.defaultEndpoint);
};
