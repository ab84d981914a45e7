import type { OrvantaClient } from "@kestrin/client";
import type { OvClientService } from "@/utils/services/session/OvClientService";
import type { EndpointService } from "@/utils/services/storage/EndpointService";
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
 * What a sign-in link says. `uri` is the whole link; without it the secret is meant for the server in use.
 * A password's worth of trust travels to that server, so it must be reached over https, except on this machine.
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

const moveTo = async ({ session, endpoint }: Needs, server: string) => {
  await session.reInit(server);
  await endpoint.setEndpoint(server);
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
  const { client, endpoint, login } = needs;
  onStep("fetch");
  const tokens = await client.getLoginDataBySecretKey(server, secret);
  if (client.getAccessToken()) await login.logout();
  const before = await endpoint.getEndpoint();
  const moves = originOf(before) !== server;
  try {
    if (moves) {
      onStep("move");
      await moveTo(needs, server);
    }
    onStep("signIn");
    await login.signInWith(tokens);
  } catch (error) {
    if (moves) await moveTo(needs, before);
    throw error;
  }
};

export const returnToDefaultServer = (needs: Needs): Promise<void> =>
  moveTo(needs, needs.endpoint.defaultEndpoint);
