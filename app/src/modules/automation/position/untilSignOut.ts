import { showSnack } from "@/config/themes";
import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import * as phone from "@/platform/position";
import type { Backend, Phone } from "./report";

const personIn = (state: LoginState) => (isFullyAuthenticated(state) ? state.user?.id?.id : undefined);

/**
 * Whether this phone may report its user's location. People decide that on each phone: a tablet that stays at home
 * would keep the house disarmed while they are away.
 */
export interface Consent {
  /** Undefined until they have decided. A display on the wall never reports. */
  readonly given: () => Promise<"yes" | "no" | "wall" | undefined>;
  readonly set: (agreed: boolean) => Promise<void>;
  /** Asks in a notice, not in a dialog, so that a new phone doesn't interrupt people. */
  readonly offer: (accept: () => void) => void;
}

const mark = "kestrin_tells_place";
const answers = { yes: "yes", declined: "no" } as const;

const consentHere = ({ storage, kiosk }: Pick<Services, "storage" | "kiosk">): Consent => ({
  given: async () =>
    (await kiosk.mayBeWall()) ? "wall" : answers[(await storage.getItem(mark)) as keyof typeof answers],
  set: (agreed) => storage.setItem(mark, agreed ? "yes" : "declined"),
  offer: (accept) =>
    void showSnack(`${S.locAsk}\n${S.locNotifText}`, {
      action: { label: S.yes, onTap: accept },
      duration: 12_000,
    }),
});

type Needs = Pick<Services, "backend" | "login" | "storage" | "kiosk">;

/** Creates one reporter for each sign-in and stops it when its user signs out. It outlives a change of site. */
export const untilSignOut = <Reporter extends { stop(): unknown }>(
  make: (backend: Backend, phone: Phone, consent: Consent) => Reporter,
) => {
  const made = new WeakMap<object, Reporter>();
  return (services: Needs): Reporter => {
    const { backend, login } = services;
    const known = made.get(login);
    if (known) return known;
    const reporter = make(backend, phone, consentHere(services));
    made.set(login, reporter);
    login.state.subscribe((now, before) => {
      if (personIn(before) !== undefined && personIn(now) !== personIn(before)) void reporter.stop();
    });
    return reporter;
  };
};
