import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import * as phone from "@/platform/position";
import type { Backend, Phone } from "./report";

const personIn = (state: LoginState) => (isFullyAuthenticated(state) ? state.user?.id?.id : undefined);

/** Makes a reporter once, and stops it when its user leaves. A change of site is no reason to stop. */
export const untilSignOut = <Reporter extends { stop(): unknown }>(
  make: (backend: Backend, phone: Phone) => Reporter,
) => {
  const made = new WeakMap<object, Reporter>();
  return ({ backend, login }: Pick<Services, "backend" | "login">): Reporter => {
    const known = made.get(login);
    if (known) return known;
    const reporter = make(backend, phone);
    made.set(login, reporter);
    login.state.subscribe((now, before) => {
      if (personIn(before) !== undefined && personIn(now) !== personIn(before)) void reporter.stop();
    });
    return reporter;
  };
};
