import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import * as phone from "@/platform/position";
import type { Backend, Phone } from "./report";

const personIn = (state: LoginState) => (isFullyAuthenticated(state) ? state.user?.id?.id : undefined);

/** Whether this phone tells where its user is. `ask` is for the one on which they have just switched it on. */
export type Speaks = (now: { readonly ask: boolean; readonly isGranted: boolean }) => Promise<boolean>;

const mark = "kestrin_tells_place";

/**
 * Only the phone on which somebody has switched it on speaks for them, and never a display on the wall: their house would
 * be disarmed while they are away. Phones that had access before they kept this mark go on.
 */
const speaksHere =
  ({ storage, kiosk }: Pick<Services, "storage" | "kiosk">): Speaks =>
  async ({ ask, isGranted }) => {
    if (await kiosk.mayBeWall()) return false;
    const before = await storage.getItem(mark);
    const speaks = ask || (before === undefined ? isGranted : before === "yes");
    if (before !== (speaks ? "yes" : "no")) await storage.setItem(mark, speaks ? "yes" : "no");
    return speaks;
  };

type Needs = Pick<Services, "backend" | "login" | "storage" | "kiosk">;

/** Makes a reporter once, and stops it when its user leaves. A change of site is no reason to stop. */
export const untilSignOut = <Reporter extends { stop(): unknown }>(
  make: (backend: Backend, phone: Phone, speaks: Speaks) => Reporter,
) => {
  const made = new WeakMap<object, Reporter>();
  return (services: Needs): Reporter => {
    const { backend, login } = services;
    const known = made.get(login);
    if (known) return known;
    const reporter = make(backend, phone, speaksHere(services));
    made.set(login, reporter);
    login.state.subscribe((now, before) => {
      if (personIn(before) !== undefined && personIn(now) !== personIn(before)) void reporter.stop();
    });
    return reporter;
  };
};
