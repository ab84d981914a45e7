/*
 * Renders the contact details page in a browser with a stubbed fetch, and checks its title, its
 * rows and what stands there when no customer comes.
 */
import { CustomerId, TenantId, type Customer } from "@kestrin/client";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { ContactBasedDetailsPage } from "./EntityDetailsPage";

const open = (fetchEntity: () => Promise<Customer | null>) =>
  showWith(
    {},
    <ContactBasedDetailsPage
      defaultTitle="Customer"
      subtitle="Customer details"
      name={["customer", "7"]}
      fetchEntity={fetchEntity}
    />,
  );

test("a customer's name is the title, and only what is known has a row", async () => {
  open(async () => ({
    id: CustomerId("7"),
    tenantId: TenantId("1"),
    title: "Harbour Plant",
    city: "  ",
    email: " office@harbour.example ",
  }));
  await expect.element(page.getByRole("heading", { name: "Harbour Plant" })).toBeVisible();
  // `elements()` reads what is there at once, without waiting, so the heading has to be awaited
  // first.
  const texts = (role: "term" | "definition") =>
    page
      .getByRole(role)
      .elements()
      .map((row) => row.textContent);
  // The city of two spaces gets no row, and the email is shown without its outer spaces.
  expect(texts("term")).toEqual(["Title", "Email"]);
  expect(texts("definition")).toEqual(["Harbour Plant", "office@harbour.example"]);
});

// Null is an answer, which the page draws as not found; a rejection is a failed load, which offers
// another try. Neither brings a name, so the default title stays.
test.each([
  ["is gone", async () => null, "This could not be found. It may have been removed."],
  ["can't be loaded", () => Promise.reject(new Error("no network")), "Try again"],
])("a customer that %s", async (_, fetchEntity, text) => {
  open(fetchEntity);
  await expect.element(page.getByText(text, { exact: true })).toBeVisible();
  await expect.element(page.getByRole("heading", { name: "Customer" })).toBeVisible();
});
