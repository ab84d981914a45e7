/*
 * Keeps each user's second-factor methods and checks the codes for them. Setting a method up runs
 * through generating a config, sending a code where the method has an address, checking it and
 * only then saving; at sign-in the saved config is sent to and checked in the same way. Sent
 * codes, wrong attempts and saved methods live in three maps in memory.
 */
import { randomBytes, randomInt } from "node:crypto";
import { badRequest, Refusal, type Simulator } from "../../area";
import type { Outbox } from "../../outbox";
import { isTotp, newSecret, totp } from "./totp";
import type { People, User } from "../people/people";

/**
 * The order matters to the loop below that sets up the demo account: the first one saved becomes
 * its default.
 */
export const PROVIDERS = ["TOTP", "SMS", "EMAIL", "BACKUP_CODE"] as const;
type Provider = (typeof PROVIDERS)[number];

/**
 * Which optional field is filled depends on the provider: the link for TOTP, a phone number for
 * SMS, an address for EMAIL, the list for BACKUP_CODE.
 */
export interface Config {
  readonly providerType: Provider;
  useByDefault: boolean;
  authUrl?: string;
  phoneNumber?: string;
  email?: string;
  codes?: string[];
}

/** Seconds between two codes to the same person. */
export const SEND_PERIOD = 30;
const CODE_LIFE = 5 * 60_000;
const WRONG_CODES = 5;
const MINUTE = 60_000;

/**
 * The upper bound of randomInt is exclusive, and the padding keeps leading zeros: 42 with length 6
 * becomes 000042.
 */
const digits = (length: number) => String(randomInt(10 ** length)).padStart(length, "0");
/** The key that an authenticator app reads from its link; empty if there is none. */
export const secretOf = ({ authUrl }: Pick<Config, "authUrl">) =>
  /[?&]secret=([A-Z2-7]+)/.exec(String(authUrl))?.[1] ?? "";

/** The provider of this name, or a 400 refusal. */
export function providerOf(text: unknown): Provider {
  const provider = PROVIDERS.find((name) => name === text);
  if (!provider) throw badRequest(`Unknown provider '${String(text)}'`);
  return provider;
}

export type SecondFactor = ReturnType<typeof secondFactorArea>;

/** Codes of an authenticator app, by text message, by mail and from a list. All are really checked. */
export function secondFactorArea({ clock }: Simulator, people: People, outbox: Outbox) {
  const configs = new Map<User, Map<Provider, Config>>();
  // Keyed by user id and address, not by saved method, so that a code can be sent to and checked
  // for a method that is not saved yet.
  const sent = new Map<string, { code: string; at: number }>();
  const wrongCodes = new Map<User, number[]>();

  // The empty map for a user without methods is not stored; whoever adds to it must put it into
  // configs.
  const configsOf = (user: User) => configs.get(user) ?? new Map<Provider, Config>();
  const isOn = (user: User) => configsOf(user).size > 0;

  const send = (user: User, { providerType, phoneNumber, email }: Config) => {
    const to = phoneNumber ?? email;
    // TOTP and backup codes have no address, so nothing is sent for them and no error is raised.
    if (!to) return;
    const key = `${user.id} ${to}`;
    // With a code sent at 0 s, a request at 29 s is refused and one at 30 s goes through,
    // replacing the earlier code.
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
    // The delete returns true for the entry just found, so a right code is used up by the check
    // that accepts it. A wrong one leaves it in place.
    return last?.code === code && last.at > clock.now() - CODE_LIFE && sent.delete(key);
  };

  const check = (user: User, config: Config, code: string) => {
    // Counts the wrong codes of the last minute over all methods of the user. After misses at 0,
    // 10, 20, 30 and 40 s even a right code is refused, until the first miss drops out at 60 s.
    // Refused attempts are not recorded and do not prolong the wait.
    const wrong = (wrongCodes.get(user) ?? []).filter((at) => at > clock.now() - MINUTE);
    if (wrong.length >= WRONG_CODES) throw new Refusal(429, 33, "Too many requests");
    if (!isRight(user, config, code)) {
      wrongCodes.set(user, [...wrong, clock.now()]);
      throw badRequest("Verification code is incorrect");
    }
    wrongCodes.delete(user);
    // A backup code serves once.
    if (config.providerType === "BACKUP_CODE") config.codes = config.codes?.filter((other) => other !== code);
  };

  // Only proposes a method; nothing is in force until save. The first method of a user is proposed
  // as the default, backup codes never are.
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
    // Clears the other defaults first, so that at most one method is the default.
    if (config.useByDefault) for (const other of own.values()) other.useByDefault = false;
    own.set(config.providerType, config);
    configs.set(user, own);
  };

  // If the default goes, the earliest remaining method takes over: without TOTP, a user who also
  // has SMS and EMAIL gets SMS.
  const remove = (user: User, provider: Provider) => {
    const own = configsOf(user);
    own.delete(provider);
    const left = [...own.values()].filter(({ providerType }) => providerType !== "BACKUP_CODE");
    // Backup codes alone protect nothing.
    if (left.length === 0) configs.delete(user);
    else if (!left.some(({ useByDefault }) => useByDefault)) left[0]!.useByDefault = true;
  };

  for (const provider of PROVIDERS)
    save(people.demo.secondFactor, generate(people.demo.secondFactor, provider));

  /** The user's method of this kind, or a 400 refusal. */
  const configured = (user: User, provider: Provider) => {
    const config = configsOf(user).get(provider);
    if (!config) throw badRequest("The method is not set up");
    return config;
  };
  const settingsOf = (user: User) => ({ configs: Object.fromEntries(configsOf(user)) });

  return {
    isOn,
    settingsOf,
    configured,
    generate,
    send,
    check,
    save,
    remove,
    /** Ends every method of a user, as for a lost phone. */
    reset: (user: User) => configs.delete(user),
    /** What the user would read off their phone now. */
    codesOf(user: User) {
      // SMS and EMAIL are undefined while no code is waiting, as after a successful check.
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
