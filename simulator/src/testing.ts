import { afterAll, beforeAll, beforeEach } from "vitest";
import { ACCOUNTS, type AccountName, DEMO_PASSWORD, type RunningSimulator, startSimulator } from "./index";

/** The fields of replies that tests read; each reply has some of them. */
interface Body {
  token: string;
  refreshToken: string;
  scope?: string;
  secret: string;
  TOTP: string;
  oAuth2ClientLoginInfos: { url: string }[];
}

/**
 * A simulator for the tests of one file, reset before each, and requests to it in the form in which the app sends them.
 */
export function simulatorForTests() {
  let simulator: RunningSimulator;
  beforeAll(async () => {
    simulator = await startSimulator();
  });
  beforeEach(() => simulator.reset());
  afterAll(() => simulator.stop());

  const call = async (method: string, path: string, body?: unknown, token?: string) => {
    const reply = await fetch(simulator.url + path, {
      method,
      headers: {
        "content-type": "application/json",
        ...(token && {
          "x-authorization": `Bearer ${token}`,
          "x-ov-token": token,
          "x-ov-url": simulator.url,
        }),
      },
      body: typeof body === "string" ? body : JSON.stringify(body),
    });
    const text = await reply.text();
    return { status: reply.status, body: (text ? JSON.parse(text) : undefined) as Body };
  };

  return {
    get simulator() {
      return simulator;
    },
    get: (path: string, token?: string) => call("GET", path, undefined, token),
    post: (path: string, body?: unknown, token?: string) => call("POST", path, body, token),
    put: (path: string, body: unknown, token: string) => call("PUT", path, body, token),
    delete: (path: string, body: unknown, token: string) => call("DELETE", path, body, token),
    signIn: (name: AccountName = "demo", password = DEMO_PASSWORD) =>
      call("POST", "/api/auth/login", { username: ACCOUNTS[name].email, password }),
  };
}
