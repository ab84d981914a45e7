import { OrvantaError, type LoginMobileInfo } from "@kestrin/client";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showSheet } from "@/config/themes";
import { showWith } from "@/core/context/testing";
import { S } from "@/generated/S";
import { signedOut } from "../LoginState";
import { LoginPage } from "./LoginPage";

const wrong = new OrvantaError("Invalid username or password", { status: 401, errorCode: "authentication" });

/**
 * Draws the page and returns locators, which look the element up at each use and so survive a new
 * render.
 */
const open = (signIn: (email: string, password: string) => Promise<void>) => {
  const info: LoginMobileInfo = { oAuth2ClientLoginInfos: [{ name: "GitHub", url: "/oauth2/github" }] };
  // Used as both the current and the default server, so that ServerInUse draws nothing.
  const address = "https://iot.example";
  const services = {
    login: { signIn, giveUp: () => undefined, state: createStore(() => signedOut) },
    gate: { isSuspended: false },
    update: { read: async () => info },
    endpoint: { onChange: () => () => undefined, endpoint: address, defaultEndpoint: address },
  };
  // The path matches every address, so the page stays drawn wherever it navigates.
  const router = createMemoryRouter([{ path: "*", element: <LoginPage /> }]);
  showWith(services, <RouterProvider router={router} />);
  return {
    email: page.getByRole("textbox", { name: S.email }),
    password: page.getByLabelText(S.password, { exact: true }),
    submit: page.getByRole("button", { name: S.login, exact: true }),
  };
};

test("the first wrong field gets the focus, and what is wrong goes as it is mended", async () => {
  const signIn = vi.fn(async () => undefined);
  const { email, password, submit } = open(signIn);
  await submit.click();
  await expect.element(email).toHaveFocus();
  await expect.element(email).toHaveAccessibleDescription(`${S.email} ${S.isRequiredText}`);
  // Typed at the keyboard, not filled in, so this also proves that the focus is really in the
  // email field.
  await userEvent.keyboard("dana");
  await expect.element(email).toHaveAccessibleDescription(S.emailInvalidText);
  await userEvent.keyboard("@kestrin.example{Enter}");
  await expect.element(email).not.toHaveAttribute("aria-invalid");
  await expect.element(password).toHaveFocus();
  expect(signIn).not.toHaveBeenCalled();
});

test("Enter signs in once, and a refusal is announced with the password ready to be typed anew", async () => {
  // Settled by hand further down, which keeps the sign-in under way while Enter is pressed again.
  const answer = Promise.withResolvers<void>();
  const signIn = vi.fn(() => answer.promise);
  const { email, password } = open(signIn);
  // The spaces around the address must be gone in the call that is checked below.
  await email.fill(" dana@müller.example ");
  await password.fill("wrong");
  await userEvent.keyboard("{Enter}{Enter}");
  await expect.element(page.getByRole("button", { name: S.loginSigningIn })).toBeVisible();
  await userEvent.keyboard("{Enter}");
  answer.reject(wrong);
  await expect.element(page.getByRole("alert")).toHaveTextContent(S.loginWrongCredentials);
  // Three presses of Enter led to one call.
  expect(signIn.mock.calls).toEqual([["dana@müller.example", "wrong"]]);

  await expect.element(password).toHaveFocus();
  // The refused password is selected, so typing replaces it. Otherwise the field would hold
  // "wrongright".
  await userEvent.keyboard("right");
  await expect.element(password).toHaveValue("right");
});

test("an accepted password is emptied, and not missed", async () => {
  const { email, password, submit } = open(async () => undefined);
  await email.fill("demo@kestrin.example");
  await password.fill("right");
  await submit.click();
  // An empty password normally counts as missing. The next line makes sure that this one isn't
  // marked as wrong.
  await expect.element(password).toHaveValue("");
  await expect.element(password).not.toHaveAttribute("aria-invalid");
});

test("a sheet that was opened as the session ended doesn't lie over the sign-in", async () => {
  const sheet = showSheet(() => <p>New work order</p>);
  open(async () => undefined);
  // The promise settles when the sheet closes, with undefined as nothing was chosen. If the sheet
  // stayed open, the test would time out here.
  expect(await sheet).toBeUndefined();
});
