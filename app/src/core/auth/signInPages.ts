/*
 * Lists the routes around signing in: the login itself, signing up, resetting a password,
 * switching the server and the second factor. Each entry pairs a path with a function that imports
 * its page, and `page` turns the two into a route for the router.
 */
import type { ComponentType } from "react";
import type { RouteObject } from "react-router";

/**
 * The router calls `Component` when somebody goes to the path, so listing a page here doesn't
 * import it.
 */
const page = (path: string, Component: () => Promise<ComponentType>): RouteObject => ({
  path,
  lazy: { Component },
});
/**
 * Shared by the two paths that show the same page.
 */
const login = async () => (await import("./pages/LoginPage")).LoginPage;

/** Open to people who are not signed in, or not yet wholly. */
export const signInPages: RouteObject[] = [
  page("/", login),
  page("/login", login),
  page("/login/signup", async () => (await import("./pages/SignupPage")).SignupPage),
  page(
    "/login/resetPasswordRequest",
    async () => (await import("./pages/ResetPasswordRequestPage")).ResetPasswordRequestPage,
  ),
  page(
    "/api/noauth/qr",
    async () => (await import("./pages/SwitchEndpointNoAuthView")).SwitchEndpointNoAuthView,
  ),
  page(
    "/login/mfaConfirm",
    async () => (await import("./twoFactor/TwoFactorAuthenticationPage")).TwoFactorAuthenticationPage,
  ),
  page(
    "/login/mfaForce",
    async () => (await import("./twoFactor/TwoFactorAuthForceDescription")).TwoFactorAuthForceDescription,
  ),
  page(
    "/login/mfaConfigure",
    async () => (await import("./twoFactor/TwoFactorAuthSetup")).TwoFactorAuthSetup,
  ),
  page(
    "/login/mfaForceSuccess",
    async () => (await import("./twoFactor/TwoFactorAuthConfigSuccess")).TwoFactorAuthConfigSuccess,
  ),
];
