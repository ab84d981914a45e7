import { expect, test } from "vitest";
import type { LoginState } from "@/core/auth/LoginState";
import { redirectFor } from "./redirects";

const nobody: LoginState = { userLoaded: false };
const signedIn: LoginState = { userLoaded: true, tokenScope: "CUSTOMER_USER" };
const left: LoginState = { userLoaded: false, hasLeft: true };
const expired: LoginState = { userLoaded: false, hasExpired: true, lastUser: "dana" };
const vik = { ...signedIn, user: { id: { id: "vik" } } } as LoginState;
const secondFactor: LoginState = { userLoaded: true, tokenScope: "PRE_VERIFICATION_TOKEN" };
const setUp: LoginState = { userLoaded: true, tokenScope: "MFA_CONFIGURATION_TOKEN" };

test.each<[string, LoginState, boolean, string | undefined]>([
  ["/", nobody, false, "/login?redirect=%2F"],
  ["/devices/device/7?tab=history", nobody, false, "/login?redirect=%2Fdevices%2Fdevice%2F7%3Ftab%3Dhistory"],
  ["/login?redirect=%2F", nobody, false, undefined],
  ["/login/signup", nobody, false, undefined],
  ["/login/mfaConfigure", nobody, false, "/login"],
  ["/devices/device/7", left, false, "/login"],
  ["/users", expired, false, "/login?redirect=%2Fusers&user=dana"],
  [
    "/login?redirect=%2Fusers&user=dana",
    secondFactor,
    false,
    "/login/mfaConfirm?redirect=%2Fusers&user=dana",
  ],
  ["/login?redirect=%2Fusers&user=dana", vik, false, "/home"],
  ["/login?redirect=%2Fusers&user=vik", vik, false, "/users"],
  ["/api/noauth/qr?secret=1", nobody, false, undefined],
  ["/login?redirect=%2Fdevices%2Fdevice%2F7", signedIn, false, "/devices/device/7"],
  ["/login?redirect=%2F%2Felsewhere.example", signedIn, false, "/home"],
  ["/login?redirect=%2F%5Celsewhere.example", signedIn, false, "/home"],
  ["/login?redirect=%2F%09%2Felsewhere.example", signedIn, false, "/home"],
  ["/login?redirect=%2F.%2F%2Felsewhere.example", signedIn, false, "/home"],
  ["/login?redirect=https%3A%2F%2Felsewhere.example", signedIn, false, "/home"],
  ["/login?redirect=%2Flogin%2Fsignup", signedIn, false, "/home"],
  ["/", signedIn, false, "/home"],
  ["/devices", signedIn, false, undefined],
  ["/login/mfaConfigure", signedIn, false, undefined],
  ["/login/mfaConfirm?redirect=%2Fdevices", signedIn, false, "/devices"],
  ["/home", secondFactor, false, "/login/mfaConfirm?redirect=%2Fhome"],
  ["/login", secondFactor, false, "/login/mfaConfirm"],
  [
    "/login?redirect=%2Fdevices%3Fa%3D1",
    secondFactor,
    false,
    "/login/mfaConfirm?redirect=%2Fdevices%3Fa%3D1",
  ],
  ["/login/signup", secondFactor, false, undefined],
  ["/qrCodeScan", secondFactor, false, undefined],
  ["/login", setUp, false, "/login/mfaForce"],
  ["/login/mfaConfigure?force=true", setUp, false, undefined],
  ["/home", signedIn, true, "/updateRequired"],
  ["/updateRequired", signedIn, true, undefined],
  ["/qrCodeScan", nobody, true, undefined],
  ["/api/noauth/qr?secret=1", nobody, true, undefined],
  ["/updateRequired", signedIn, false, "/"],
])("%s with %o, update required: %s, goes to %s", (path, login, updateRequired, target) => {
  const destinations = ["/home", "/more"];
  expect(redirectFor(new URL(path, "http://app"), { login, updateRequired, destinations })).toBe(target);
});

test.each([
  ["/", ["/alarms", "/home"], "/alarms"],
  ["/home", ["/alarms", "/home"], undefined],
  ["/home", ["/alarms"], "/alarms"],
  ["/login?redirect=%2Fdevices", ["/alarms"], "/devices"],
])("%s in a navigation of %j goes to %s", (path, destinations, target) => {
  const situation = { login: signedIn, updateRequired: false, destinations };
  expect(redirectFor(new URL(path, "http://app"), situation)).toBe(target);
});
