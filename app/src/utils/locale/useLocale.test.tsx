/*
 * Renders a small tree in a browser and switches the language under it, to show that texts read
 * from `S` while rendering follow `loadLocale`.
 */
import { createRoot } from "react-dom/client";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { S } from "@/generated/S";
import { loadLocale, useLocale } from "./locale";
import { memo } from "./memo";

/**
 * It has no props, so React's own `memo` would keep the old text when `Root` renders again.
 */
const Kept = memo(() => <output>{S.yes}</output>);

function Root() {
  useLocale();
  return (
    <>
      <button type="button">{S.cancel}</button>
      <Kept />
    </>
  );
}

test("the app is drawn again in the language that is chosen", async () => {
  const place = document.body.appendChild(document.createElement("div"));
  const root = createRoot(place);
  root.render(<Root />);
  await expect.element(page.getByRole("button", { name: "Cancel" })).toBeVisible();
  await loadLocale("zh_TW");
  await expect.element(page.getByRole("button", { name: "取消" })).toBeVisible();
  // An `output` element has the role `status`, so this finds the memoised view.
  await expect.element(page.getByRole("status")).toHaveTextContent("是");
  expect([document.documentElement.lang, document.documentElement.dir]).toEqual(["zh-TW", "ltr"]);
  await loadLocale("ar");
  expect([document.documentElement.lang, document.documentElement.dir]).toEqual(["ar", "rtl"]);
  await loadLocale("en");
  root.unmount();
  place.remove();
});
