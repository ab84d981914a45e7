/*
 * Keeps each user's second sign-in methods and checks their codes. At sign-in, a client lists the
 * methods, has a code sent if the method needs one, and trades a right code for a new session. To
 * set a method up, it generates a config, submits it to receive a code, and posts it again with
 * that code; nothing is stored before this last step. Three maps hold the state: configs by user,
 * the latest code by user and address, and recent wrong attempts by user.
 */
import { randomBytes, randomInt } from "node:crypto";
import type { Context } from "hono";
import { badRequest, bodyOf, Refusal, type Simulator } from "../area";
import type { Outbox } from "../outbox";
import { isTotp, newSecret, totp } from "../totp";
import type { People, User } from "./people";
import type { Sessions } from "./sessions";

export const PROVIDERS = ["TOTP", "SMS", "EMAIL", "BACKUP_CODE"] as const;
export type Provider = (typeof PROVIDERS)[number];

export interface Config {
  readonly providerType: Provider;
  useByDefault: boolean;
  authUrl?: string;
  phoneNumber?: string;
  email?: string;
  codes?: string[];
}

/** Seconds between two codes to the same person. */
const SEND_PERIOD = 30;
const CODE_LIFE = 5 * 60_000;
const WRONG_CODES = 5;
const MINUTE = 60_000;

/**
 * The upper bound is exclusive, and padding keeps the length: 42 becomes 000042 for six digits.
 */
const digits = (length: number) => String(randomInt(10 ** length)).padStart(length, "0");
/**
 * Keeps two characters at each end, and everything from an @ on: abcdef becomes ab*****ef. The
 * number of stars is fixed, so it doesn't give the length away. Fewer than four characters stay as
 * they are.
 */
const hidden = (text: string) => text.replace(/^(.{2}).*?(.{2}(@.*)?)$/, "$1*****$2");
const secretOf = ({ authUrl }: Pick<Config, "authUrl">) =>
  /[?&]secret=([A-Z2-7]+)/.exec(String(authUrl))?.[1] ?? "";

function providerOf(text: unknown): Provider {
  const provider = PROVIDERS.find((name) => name === text);
  if (!provider) throw badRequest(`Unknown provider '${String(text)}'`);
  return provider;
}

/**
 * Copies only the field that belongs to the provider, so a config never carries, say, both a phone
 * number and an email from the body.
 */
function configOf(body: Record<string, unknown>): Config {
  const providerType = providerOf(body.providerType);
  const { authUrl, phoneNumber, email, codes } = body as Partial<Config>;
  const config = { providerType, useByDefault: body.useByDefault === true };
  if (providerType === "TOTP" && secretOf({ authUrl })) return { ...config, authUrl };
  if (providerType === "SMS" && /^\+[\d ]{7,}$/.test(String(phoneNumber))) return { ...config, phoneNumber };
  if (providerType === "EMAIL" && /^\S+@\S+$/.test(String(email))) return { ...config, email };
  if (providerType === "BACKUP_CODE" && Array.isArray(codes)) return { ...config, codes: codes.map(String) };
  throw badRequest("The method's own field is missing or malformed");
}

export type SecondFactor = ReturnType<typeof secondFactor>;

/** Codes of an authenticator app, by text message, by mail and from a list. All are really checked. */
export function secondFactor({ clock, http }: Simulator, people: People, sessions: Sessions, outbox: Outbox) {
  const configs = new Map<User, Map<Provider, Config>>();
  const sent = new Map<string, { code: string; at: number }>();
  const wrongCodes = new Map<User, number[]>();

  // For a user without methods this map is new and not stored; whoever adds to it must put it into
  // configs, as save does.
  const configsOf = (user: User) => configs.get(user) ?? new Map<Provider, Config>();
  const isOn = (user: User) => configsOf(user).size > 0;

  const send = (user: User, { providerType, phoneNumber, email }: Config) => {
    const to = phoneNumber ?? email;
    // Authenticator apps and backup codes have no address, so a client may submit any method
    // without causing an error here.
    if (!to) return;
    const key = `${user.id} ${to}`;
    // The limit holds for one user and address. After exactly 30 seconds a new code may go out,
    // and it replaces the earlier one.
    if ((sent.get(key)?.at ?? 0) > clock.now() - SEND_PERIOD * 1000)
      throw new Refusal(429, 33, "Too many requests");
    const code = digits(6);
    sent.set(key, { code, at: clock.now() });
    const kind = providerType === "SMS" ? "sms" : "email";
    outbox.send({ kind, to, subject: "Your code", text: `Your verification code: ${code}`, code });
  };

  const isRight = (user: User, config: Config, code: string) => {
    if (config.providerType === "TOTP") return isTotp(secretOf(config), clock.now(), code);
    if (config.providerType === "BACKUP_CODE") return config.codes?.includes(code) ?? false;
    const key = `${user.id} ${config.phoneNumber ?? config.email}`;
    const last = sent.get(key);
    // Deleting comes last, so only a right code in time is used up. It returns true for the entry
    // just found, which makes it the result as well.
    return last?.code === code && last.at > clock.now() - CODE_LIFE && sent.delete(key);
  };

  const check = (user: User, config: Config, code: string) => {
    // The window slides. After wrong codes at 0, 5, 10, 15 and 20 seconds, even a right one is
    // refused until second 60, when the first drops out. Refused attempts aren't recorded, so they
    // don't prolong the wait. The count is shared by all methods of a user.
    const wrong = (wrongCodes.get(user) ?? []).filter((at) => at > clock.now() - MINUTE);
    if (wrong.length >= WRONG_CODES) throw new Refusal(429, 33, "Too many requests");
    if (!isRight(user, config, code)) {
      wrongCodes.set(user, [...wrong, clock.now()]);
      throw badRequest("Verification code is incorrect");
    }
    wrongCodes.delete(user);
  };

  // Only proposes a config and stores nothing. The first method of a user is proposed as the
  // default, but backup codes never are.
  const generate = (user: User, providerType: Provider): Config => {
    const config = { providerType, useByDefault: !isOn(user) };
    if (providerType === "SMS") return { ...config, phoneNumber: user.phone ?? "" };
    if (providerType === "EMAIL") return { ...config, email: user.email };
    if (providerType === "BACKUP_CODE")
      return { ...config, useByDefault: false, codes: Array.from({ length: 10 }, () => digits(8)) };
    const label = `${encodeURIComponent("KESTRIN")}:${encodeURIComponent(user.email)}`;
    return {
      ...config,
      authUrl: `otpauth://totp/${label}?issuer=KESTRIN&secret=${newSecret(randomBytes(32))}`,
    };
  };

  const save = (user: User, config: Config) => {
    const own = configsOf(user);
    // Clears the flag on the stored configs before the new one goes in, so that at most one method
    // is the default.
    if (config.useByDefault) for (const other of own.values()) other.useByDefault = false;
    own.set(config.providerType, config);
    configs.set(user, own);
  };

  const remove = (user: User, provider: Provider) => {
    const own = configsOf(user);
    own.delete(provider);
    const left = [...own.values()].filter(({ providerType }) => providerType !== "BACKUP_CODE");
    // Backup codes alone protect nothing.
    if (left.length === 0) configs.delete(user);
    else if (!left.some(({ useByDefault }) => useByDefault)) left[0]!.useByDefault = true;
  };

  // Gives one demo user every method. TOTP comes first in the list, so it becomes the default.
  for (const provider of PROVIDERS)
    save(people.demo.secondFactor, generate(people.demo.secondFactor, provider));

  const configured = (user: User, provider: Provider) => {
    const config = configsOf(user).get(provider);
    if (!config) throw badRequest("The method is not set up");
    return config;
  };
  const settingsOf = (user: User) => ({ configs: Object.fromEntries(configsOf(user)) });

  /** Whoever may change these settings: a signed-in user, and one who must set a method up first. */
  const owner = (request: Context) => {
    const { claims, user } = sessions.holder(request);
    // A sign-in that still waits for its second step may not change the methods, or it could
    // remove the very step it has to pass.
    if (["PRE_VERIFICATION_TOKEN", "REFRESH_TOKEN"].includes(claims.scopes[0]))
      throw new Refusal(403, 20, "You don't have permission to perform this operation!");
    return user;
  };
  const providerIn = (request: Context) => providerOf(request.req.query("providerType"));

  http.get("/api/auth/2fa/providers", (request) => {
    const own = [...configsOf(sessions.holder(request).user).values()];
    return request.json(
      own.map(({ providerType, useByDefault, phoneNumber, email }) => ({
        type: providerType,
        default: useByDefault,
        ...((phoneNumber ?? email) && {
          contact: hidden(phoneNumber ?? email ?? ""),
          minVerificationCodeSendPeriod: SEND_PERIOD,
        }),
      })),
    );
  });
  http.post("/api/auth/2fa/verification/send", (request) => {
    const { user } = sessions.holder(request);
    send(user, configured(user, providerIn(request)));
    return request.body(null, 200);
  });
  http.post("/api/auth/2fa/verification/check", (request) => {
    const { user, claims } = sessions.holder(request);
    const config = configured(user, providerIn(request));
    const code = request.req.query("verificationCode") ?? "";
    check(user, config, code);
    // A backup code serves once.
    config.codes = config.codes?.filter((other) => other !== code);
    // Reached only after a right code. A wrong one throws earlier and leaves the waiting session
    // in place for another try.
    sessions.end(claims.sessionId);
    return request.json(sessions.start(user));
  });

  http.get("/api/2fa/providers", (request) => {
    owner(request);
    return request.json(PROVIDERS);
  });
  http.get("/api/2fa/account/settings", (request) => {
    const user = owner(request);
    return isOn(user) ? request.json(settingsOf(user)) : request.body(null, 200);
  });
  http.post("/api/2fa/account/config/generate", (request) =>
    request.json(generate(owner(request), providerIn(request))),
  );
  http.post("/api/2fa/account/config/submit", async (request) => {
    send(owner(request), configOf(await bodyOf(request)));
    return request.body(null, 200);
  });
  http
    .post("/api/2fa/account/config", async (request) => {
      const user = owner(request);
      const config = configOf(await bodyOf(request));
      // The code is checked against the config in the body, not a stored one. For a phone or
      // mailbox it must have been sent to that same address, which shows that the user can read
      // it.
      if (config.providerType !== "BACKUP_CODE")
        check(user, config, request.req.query("verificationCode") ?? "");
      else if (!isOn(user)) throw badRequest("Set up another method before backup codes");
      save(user, config);
      return request.json(settingsOf(user));
    })
    .put(async (request) => {
      const user = owner(request);
      const { useByDefault } = await bodyOf(request);
      // Saves a copy, because save clears the flag on the stored object and would undo the choice
      // if it were given that one.
      save(user, { ...configured(user, providerIn(request)), useByDefault: useByDefault === true });
      return request.json(settingsOf(user));
    })
    .delete((request) => {
      const user = owner(request);
      remove(user, providerIn(request));
      return request.json(settingsOf(user));
    });

  return {
    isOn,
    settingsOf,
    generate,
    check,
    save,
    remove,
    /** Ends every method of a user, as for a lost phone. */
    reset: (user: User) => configs.delete(user),
    /** What the user would read off their phone now. */
    codesOf(user: User) {
      // Reads the codes without using them up. A text or mail code is undefined until one is sent,
      // and again once it has served.
      const own = configsOf(user);
      const app = own.get("TOTP");
      return {
        TOTP: app && totp(secretOf(app), clock.now()),
        SMS: sent.get(`${user.id} ${own.get("SMS")?.phoneNumber}`)?.code,
        EMAIL: sent.get(`${user.id} ${own.get("EMAIL")?.email}`)?.code,
        BACKUP_CODE: own.get("BACKUP_CODE")?.codes,
      };
    },
  };
}
