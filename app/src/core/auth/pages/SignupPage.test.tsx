/*
 * Walks a business through the sign-up form in a browser, with a backend that refuses the first
 * request and accepts the next. Each submit meets one more obstacle: a missing company, a phone
 * number without its country, the terms, a busy server.
 */
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { S } from "@/generated/S";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { SignupPage } from "./SignupPage";

test("a business signs up: every field is checked, a refusal keeps what was typed", async () => {
  // The first call fails with status 429, and each later one answers that the account is pending.
  const callPublic = vi
    .fn<(method: string, path: string, body: unknown) => Promise<unknown>>()
    .mockRejectedValueOnce(new KestrinBackendException(429, ""))
    .mockResolvedValue({ pending: true });
  const router = createMemoryRouter([{ path: "*", element: <SignupPage /> }]);
  showWith({ backend: { callPublic } }, <RouterProvider router={router} />);
  const submit = page.getByRole("button", { name: S.suSubmit });
  const field = (name: string) => page.getByRole("textbox", { name });

  await page.getByRole("button", { name: S.suBusiness }).click();
  await field(S.suFirstName).fill("Ann");
  await field(S.suLastName).fill("Lee");
  await submit.click();
  // The company is asked for only because the business chip was chosen above.
  await expect.element(field(S.suCompany)).toHaveFocus();
  await field(S.suCompany).fill("Lee Farms");
  await field(S.suEmail).fill("ann@lee.example");
  await field(S.suPhone).fill("98765 43210");
  await submit.click();
  await expect.element(field(S.suPhone)).toHaveAccessibleDescription(S.suErrPhone);
  // The prefix 00 stands for the plus sign, so this becomes +919876543210 in the request.
  await field(S.suPhone).fill("0091 98765-43210");
  await submit.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent(S.suErrTerms);
  await expect.element(page.getByRole("checkbox")).toHaveFocus();
  await page.getByRole("checkbox").click();

  await submit.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent(S.suErrBusy);
  // Nothing is typed between the two submits, so the full request below proves that the refusal
  // kept the draft.
  await submit.click();
  await expect.element(page.getByRole("heading", { name: S.suPendingTitle })).toBeVisible();
  // The body is compared as a whole: the agreement to the terms is part of the draft, but must not
  // be sent.
  expect(callPublic).toHaveBeenLastCalledWith("POST", "/api/signup", {
    kind: "business",
    firstName: "Ann",
    lastName: "Lee",
    company: "Lee Farms",
    email: "ann@lee.example",
    phone: "+919876543210",
  });
});
