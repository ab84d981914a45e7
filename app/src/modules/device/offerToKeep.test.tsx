/*
 * Answers the offer in a real dialog and checks what is posted, returned and told, for a backend
 * that works and one that fails.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { OverlayHost } from "@/config/themes";
import { show } from "@/utils/testing/show";
import { offerToKeep } from "./offerToKeep";

const keep = "Keep and send when it's back";

test.each([
  { answer: keep, works: true, posts: 1, kept: true, told: "Kept: sent the moment the device reconnects." },
  { answer: keep, works: false, posts: 1, kept: false, told: "The settings were not kept" },
  { answer: "Don't save", works: true, posts: 0, kept: false, told: undefined },
])("$answer, with a backend that works: $works", async ({ answer, works, posts, kept, told }) => {
  show(<OverlayHost />);
  // Two changes wait, but only the one for "network" would be overwritten, so the dialog must
  // speak of 1.
  const get = async () => ({ waiting: [{ section: "network" }, { section: "output" }] });
  const post = vi.fn(() => (works ? Promise.resolve({}) : Promise.reject(new Error())));
  // Not awaited yet, because it settles only after a button is pressed below.
  const offer = offerToKeep({ get, post }, "a/b", "network", { dhcp: 1 });

  await expect.element(page.getByRole("alertdialog")).toHaveTextContent(/1 .*waiting/);
  await page.getByRole("button", { name: answer }).click();
  expect(await offer).toBe(kept);
  // The slash in the id has to be encoded, or it would split the path into another address.
  const call = ["/api/devices/a%2Fb/settings/changes", { section: "network", data: { dhcp: 1 } }];
  // With `posts` at 0 the slice is empty, which proves that declining sends nothing.
  expect(post.mock.calls).toEqual([call].slice(0, posts));
  await expect.poll(() => document.body.textContent).toContain(told ?? "");
});
