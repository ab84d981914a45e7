import { showSnack } from "@/config/themes";
import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import * as phone from "@/platform/position";
import type { Backend, Phone } from "./report";

const personIn = (state: LoginState) => (isFullyAuthenticated(state) ? state.user?.id?.id : undefined);

/**
 * Whether this phone tells where its user is. People say so, on each phone: a tablet that stays at home would have the
 * house disarmed while they are away.
 */
export interface Consent {
  /** Undefined until they have said it. A display on the wall never does. */
  readonly given: () => Promise<"yes" | "no" | "wall" | undefined>;
  readonly set: (agreed: boolean) => Promise<void>;
  /** Offers it in passing: that a phone is new must not keep anybody from what they came for. */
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

/** Makes a reporter once, and stops it when its user leaves. A change of site is no reason to stop. */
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
