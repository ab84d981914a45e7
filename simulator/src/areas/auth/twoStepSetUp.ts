/*
 * Sets up an authenticator app in two requests, and hands out backup codes in a third. The first
 * request generates a config and keeps it in `begun`; the second must send it back with a code
 * before `secondFactor` saves it.
 */
import { bodyOf, BrandRefusal, Refusal, type Simulator } from "../../area";
import { isRecord } from "../../json";
import type { People, User } from "../people/people";
import type { Config, SecondFactor } from "./secondFactor";

const SET_UP_LIFE = 15 * 60_000;

/** The brand backend's set-up of an authenticator app and of backup codes. Only the newest set-up is valid. */
export function twoStepSetUp(
  { brand, caller, clock }: Pick<Simulator, "brand" | "caller" | "clock">,
  people: People,
  secondFactor: SecondFactor,
) {
  // Keyed by user, so beginning again replaces the earlier set-up.
  const begun = new Map<User, { config: Config; until: number }>();

  brand.post("/api/security/two-factor/authenticator", (request) => {
    const user = people.userOf(caller(request));
    const config = secondFactor.generate(user, "TOTP");
    begun.set(user, { config, until: clock.now() + SET_UP_LIFE });
    return request.json({ config });
  });

  brand.post("/api/security/two-factor/authenticator/confirm", async (request) => {
    const user = people.userOf(caller(request));
    const { config, code } = await bodyOf(request);
    if (typeof code !== "string" || !/^\d{6}$/.test(code)) throw new BrandRefusal(400, "code_format");
    const setUp = begun.get(user);
    // The URL that is sent back only shows which set-up is meant. The config that gets checked and
    // saved is the stored one.
    if (!setUp || setUp.until < clock.now() || !isRecord(config) || config.authUrl !== setUp.config.authUrl)
      throw new BrandRefusal(400, "setup_expired");
    try {
      secondFactor.check(user, setUp.config, code);
    } catch (error) {
      const isTooMany = error instanceof Refusal && error.status === 429;
      throw isTooMany ? new BrandRefusal(429, "too_many") : new BrandRefusal(400, "wrong_code");
    }
    // Reached only with a right code: after a wrong one the set-up stays, and can be tried again
    // until its 15 minutes are over.
    begun.delete(user);
    secondFactor.save(user, { ...setUp.config, useByDefault: true });
    return request.json({ enabled: true });
  });

  brand.post("/api/security/two-factor/backup-codes", (request) => {
    const user = people.userOf(caller(request));
    if (!secondFactor.isOn(user)) throw new BrandRefusal(409, "two_factor_not_set_up");
    const config = secondFactor.generate(user, "BACKUP_CODE");
    secondFactor.save(user, config);
    return request.json({ codes: config.codes });
  });
}
