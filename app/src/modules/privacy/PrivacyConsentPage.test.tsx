/*
 * Renders the consent page in a real browser with a fake backend and login, and checks the ways to
 * leave it: agreeing, signing out and a session that ends. Each test calls the helper below with
 * its own notice and watches the mocks it returns.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { readPrivacyNotice } from "@/utils/services/brand/privacyNotice";
import { PrivacyConsentPage } from "./PrivacyConsentPage";

/**
 * The notice goes through the real reader, so tests write it as raw JSON and may leave fields out.
 * Posting succeeds unless a test says otherwise, and the login state is a real store so that a
 * test can change it while the page is open.
 */
const open = (notice: object) => {
  const post = vi.fn<(path: string, body: unknown) => Promise<unknown>>(async () => ({}));
  const signOut = vi.fn<() => Promise<void>>(async () => undefined);
  const onDone = vi.fn<() => void>();
  const login = { state: createStore(() => ({ userLoaded: true })), signOut };
  showWith(
    { backend: { post }, login },
    <PrivacyConsentPage notice={readPrivacyNotice(notice)} onDone={onDone} />,
  );
  return { post, signOut, onDone, login };
};

test("a new user agrees, without AI unless they want it", async () => {
  const { post, onDone } = open({
    version: "2",
    needsConsent: true,
    responseDays: 14.9,
    contact: "a@b.example",
  });
  await expect.element(page.getByRole("heading", { name: "How KESTRIN uses your data" })).toBeVisible();
  // The 14.9 days of the notice appear as 14: the fraction is dropped, not rounded up.
  await expect.element(page.getByText("at a@b.example. We answer within 14 days")).toBeVisible();
  // Only the first post fails. The second click falls back to the default answer and succeeds.
  post.mockRejectedValueOnce(new Error("broken"));
  await page.getByRole("button", { name: "Agree and continue" }).click();
  await vi.waitFor(() => expect(post).toHaveBeenCalledTimes(1));
  // A failed consent must not let the user through.
  expect(onDone).not.toHaveBeenCalled();
  await page.getByRole("button", { name: "Agree and continue" }).click();
  await vi.waitFor(() => expect(onDone).toHaveBeenCalledTimes(1));
  expect(post).toHaveBeenLastCalledWith("/api/privacy/consent", { ai: false, source: "app" });
});

test("who agreed before finds their choice again, and can leave by signing out", async () => {
  // The earlier consent was for version 2 and the notice is version 3, so the page asks again but
  // starts from the old AI choice.
  const { signOut } = open({ version: "3", needsConsent: true, consent: { version: "2", ai: true } });
  await expect.element(page.getByRole("heading", { name: "Our privacy notice has changed" })).toBeVisible();
  await expect.element(page.getByRole("checkbox")).toBeChecked();
  await page.getByRole("button", { name: "Sign out" }).click();
  expect(signOut).toHaveBeenCalledOnce();
});

test("a session that ends takes the page away", async () => {
  const { login, onDone } = open({ version: "2" });
  // Waits until the page is up, so that the call to onDone can be put down to the session ending.
  await expect.element(page.getByText("Notice version")).toBeVisible();
  login.state.setState({ userLoaded: false });
  await vi.waitFor(() => expect(onDone).toHaveBeenCalledTimes(1));
});
