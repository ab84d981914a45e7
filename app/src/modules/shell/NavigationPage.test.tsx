/*
 * Renders the navigation frame in a browser and checks what the styles make of it at set screen
 * sizes, besides the unread count and the keys. The helpers measure the page at the moment of the
 * call, so each test sets the viewport before using them.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { NavigationPage } from "./NavigationPage";
import { showShell } from "./testing";

const routes = [{ Component: NavigationPage, children: [{ path: "*", element: <main>the page</main> }] }];
const navigation = page.getByRole("navigation");
/**
 * Only items that are really visible. The count precedes the label in the text, so More with three
 * unread reads "3More".
 */
const shown = () =>
  navigation
    .getByRole("listitem")
    .elements()
    .filter((item) => item.checkVisibility())
    .map((item) => item.textContent);
const place = (element: Element) => {
  const { left, top, right, bottom } = element.getBoundingClientRect();
  return { left, top, right, bottom };
};

test("narrow screens have a bar with the first destinations, wide ones a rail with all", async () => {
  // 719 and 720 pixels lie on either side of the width where the bar turns into a rail.
  await page.viewport(719, 900);
  showShell(routes);
  await expect.element(navigation).toBeVisible();
  expect(place(navigation.element())).toMatchObject({ left: 0, right: 719, bottom: 900 });
  expect(shown()).toEqual(["Home", "Alarms", "Devices", "Customers", "3More"]);

  await page.viewport(720, 900);
  expect(place(navigation.element())).toMatchObject({ left: 0, top: 0, bottom: 900 });
  // The page starts exactly where the rail ends, without a gap or an overlap.
  expect(place(page.getByRole("main").element()).left).toBe(place(navigation.element()).right);
  expect(shown()).toEqual(["Home", "Alarms", "Devices", "Customers", "Assets", "Audit logs", "3More"]);
});

test("the unread count stands on the notifications, and arrow keys go round the destinations", async () => {
  await page.viewport(390, 844);
  // For this authority the notifications are the fourth destination and so have a place in the
  // bar; More then shows no count.
  const router = showShell(routes, { authority: "CUSTOMER_USER" });
  await expect.element(page.getByRole("link", { name: "Home" })).toHaveAttribute("aria-current", "page");
  expect(shown()).toEqual(["Home", "Alarms", "Devices", "3Notifications", "More"]);

  page.getByRole("link", { name: "Home" }).element().focus();
  // Left from the first link wraps round to More, the last. Of the two steps right, one wraps back
  // to Home and the other reaches Alarms.
  await userEvent.keyboard("{ArrowLeft}");
  await expect.element(page.getByRole("link", { name: "More" })).toHaveFocus();
  await userEvent.keyboard("{ArrowRight}{ArrowRight}{Enter}");
  await expect.element(page.getByRole("link", { name: "Alarms" })).toHaveAttribute("aria-current", "page");
  expect(router.state.location.pathname).toBe("/alarms");
});
