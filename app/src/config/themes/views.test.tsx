/*
 * Draws the theme's widgets in a real browser and checks what people get from them: presses, keys,
 * focus, reading order, sizes and colours. Tests that raise snack bars or the busy dialog go
 * through `showWithOverlays`, which mounts the overlay host too and empties the notices
 * afterwards. The others draw a widget by itself and measure the result in the page, where the
 * real layout and computed styles are at hand.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import DropIcon from "~icons/material-symbols/water-drop-rounded";
import { S } from "@/generated/S";
import { backStack } from "@/utils/backStack";
import { show } from "@/utils/testing/show";
import {
  Ks,
  KsAppBar,
  KsButton,
  KsCard,
  KsChoiceChips,
  KsCopyButton,
  KsFilterChips,
  KsGradientHeader,
  KsIconChip,
  KsListTile,
  KsRow,
  KsSheet,
  KsSkeletonList,
  KsTabs,
  OverlayHost,
  showSnack,
  whileBusy,
} from ".";
import { overlayStore } from "./overlay/overlayStore";

/**
 * The name may be just a part of the accessible name, so a test asks for an exact one where a row
 * around the button could match too.
 */
const button = (name: string) => page.getByRole("button", { name });
const showWithOverlays = (view?: React.ReactNode) => {
  show(
    <>
      {view}
      <OverlayHost />
    </>,
  );
  // Notices live in a store outside React, so lasting ones would otherwise still be there for the
  // next test.
  onTestFinished(() => overlayStore.setState({ notices: [] }));
};

test("a snack bar's action can be pressed above a sheet, and the closer of an older one leaves it alone", async () => {
  const [onClose, undo] = [vi.fn(), vi.fn()];
  showWithOverlays(
    <KsSheet open onClose={onClose} title="Runs">
      None yet
    </KsSheet>,
  );
  const closeFirst = showSnack("Stopping", { lasting: true });
  // More than one button may carry this name, so the last in the document is taken.
  await expect.element(button(S.close).last()).toBeVisible();
  showSnack("Stopped", { lasting: true, action: { label: "Undo", onTap: undo } });
  // Called when the second notice is already there. If it closed whatever is showing, "Undo" would
  // be gone before the click below.
  closeFirst();
  await expect.element(page.getByText("Stopping")).not.toBeInTheDocument();
  await button("Undo").click();
  await expect.element(page.getByText("Stopped")).not.toBeInTheDocument();
  expect([undo.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0]);
});

test.each(["resolve", "reject"] as const)("nothing leads out until a busy action ends: %s", async (end) => {
  showWithOverlays();
  const action = Promise.withResolvers<string>();
  // `catch(String)` turns a rejection into its text, so both ends give "quota" and one expectation
  // serves them.
  const run = whileBusy(() => action.promise).catch(String);
  const spinner = page.getByRole("dialog", { name: S.ksLoading });
  await expect.element(spinner).toBeVisible();
  await userEvent.keyboard("{Escape}");
  // True means that the press was taken by something. The dialog must still be modal after both
  // Escape and this.
  expect(backStack.pressBack()).toBe(true);
  expect(spinner.element().matches(":modal")).toBe(true);
  action[end]("quota");
  expect(await run).toBe("quota");
  await expect.element(spinner).not.toBeInTheDocument();
});

test("says copied only when it was", async () => {
  // The first write fails and later ones succeed, so the same button has to report both outcomes
  // in turn.
  const write = vi
    .spyOn(navigator.clipboard, "writeText")
    .mockRejectedValueOnce(new Error("denied"))
    .mockResolvedValue();
  onTestFinished(() => write.mockRestore());
  showWithOverlays(<KsCopyButton text="k-17" />);
  await button(S.copy).click();
  await expect.element(page.getByText(S.ksNotCopied)).toBeVisible();
  // This looks just once, without waiting, which is enough because the message about the failure
  // is already visible.
  expect(page.getByText(S.copiedToClipboard).query()).toBeNull();
  await button(S.copy).click();
  await expect.element(page.getByText(S.copiedToClipboard)).toBeVisible();
  expect(write).toHaveBeenLastCalledWith("k-17");
});

test("a button at the end of a row keeps its own taps", async () => {
  const [open, revoke] = [vi.fn(), vi.fn()];
  show(<KsRow title="Tablet" onTap={open} trailing={<KsButton onClick={revoke}>Revoke</KsButton>} />);
  await page.getByRole("button", { name: "Revoke", exact: true }).click();
  expect(open).not.toHaveBeenCalled();
  // Clicks near the left edge of the row, away from the button at its other end.
  await button("Tablet").click({ position: { x: 30, y: 20 } });
  expect([open.mock.calls.length, revoke.mock.calls.length]).toEqual([1, 1]);
});

/**
 * The second option is disabled, so moving on from "Live" has something to skip.
 */
const options = ["Live", "Recordings", "Pictures", "Settings"].map((label) => ({
  value: label,
  label,
  disabled: label === "Recordings",
}));

const Tabs = () => {
  const [tab, setTab] = useState("Live");
  return <KsTabs label="Camera" options={options} value={tab} onChange={setTab} />;
};

// From left to right, the key skips the disabled "Recordings" and lands on "Pictures". From right
// to left, "Live" is the rightmost tab, so going right wraps round to the last one, "Settings".
test.each([
  ["ltr", "Pictures"],
  ["rtl", "Settings"],
])("the right arrow key goes to the next tab on the right that can be chosen, %s", async (dir, next) => {
  show(
    <div dir={dir}>
      <Tabs />
    </div>,
  );
  // The click also gives the tab focus, which the arrow key needs.
  await page.getByRole("tab", { name: "Live" }).click();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(page.getByRole("tab", { name: next, selected: true })).toHaveFocus();
});

// In 160px the four chips don't fit, and the chosen one is the last. The ratio of 0.99 leaves room
// for fractions of a pixel.
test.each(["ltr", "rtl"])("a chosen chip beyond the edge comes into view, %s", async (dir) => {
  show(
    <div dir={dir} style={{ width: 160 }}>
      <KsChoiceChips label="View" options={options} value="Settings" onChange={vi.fn()} />
    </div>,
  );
  await expect.element(button("Settings")).toBeInViewport({ ratio: 0.99 });
});

test("filter chips keep a chosen value that they don't offer", async () => {
  const onChange = vi.fn();
  show(<KsFilterChips label="Kinds" options={options} value={["Gone", "Live"]} onChange={onChange} wrap />);
  await button("Live").click();
  await button("Pictures").click();
  // The mock doesn't change `value`, so both clicks start from "Gone" and "Live": the first takes
  // "Live" away, the second adds "Pictures" to both.
  expect(onChange.mock.calls).toEqual([[["Gone"]], [["Gone", "Live", "Pictures"]]]);
});

/**
 * Begins with a digit and ends with a sign and a digit. In a right-to-left line such a name falls
 * apart unless its direction is set apart: the 3 would move to the right of "phase".
 */
const name = "3 phase meter #1";

test.each([
  ["tile", <KsListTile key="" title={name} />],
  ["end of a tile", <KsListTile key="" title="" trailing={name} opens />],
  ["bar", <KsAppBar key="" title={name} />],
  ["header", <KsGradientHeader key="" title="" subtitle={name} />],
])("in Arabic a name keeps its order in the %s", async (_, view) => {
  show(<div dir="rtl">{view}</div>);
  await expect.element(page.getByText(name)).toBeVisible();
  // Measures a single letter through a range, which needs the whole name in one text node. Index 0
  // is the "3" and index 2 the "p".
  const leftOf = (index: number) => {
    const letter = new Range();
    letter.setStart(page.getByText(name).element().firstChild!, index);
    letter.setEnd(letter.startContainer, index + 1);
    return letter.getBoundingClientRect().left;
  };
  expect(leftOf(0)).toBeLessThan(leftOf(2));
});

test("a placeholder row is as high as the row that follows", async () => {
  show(
    <>
      <KsSkeletonList count={1} />
      <KsCard padding={0} className="row">
        <KsListTile leading={<KsIconChip icon={DropIcon} />} title="Pump" subtitle="Online" />
      </KsCard>
    </>,
  );
  await expect.element(page.getByText("Pump")).toBeVisible();
  // The result comes in document order, so the placeholder has to be drawn before the row.
  const [placeholder, row] = document.querySelectorAll<HTMLElement>("output, .row");
  expect(placeholder!.offsetHeight).toBe(row!.offsetHeight);
});

/** The visible colour when these lie on top of each other, the first lowest. */
const painted = (...colors: string[]) => {
  // One pixel is enough: each fill blends with what is there according to its opacity. The result
  // has eight digits, so "#f4f6fb" alone gives "#f4f6fbff".
  const canvas = new OffscreenCanvas(1, 1).getContext("2d")!;
  for (const color of colors) {
    canvas.fillStyle = color;
    canvas.fillRect(0, 0, 1, 1);
  }
  return `#${[...canvas.getImageData(0, 0, 1, 1).data].map((part) => part.toString(16).padStart(2, "0")).join("")}`;
};

test.each([
  ["light", "#f4f6fb"],
  ["dark", "#1f2433"],
])("icons stand out 3:1 from their chip, and inks 4.5:1, in the %s theme", async (theme, surface) => {
  const colors = [
    ...Object.values(Ks.palette),
    "#ffff00",
    "var(--ks-warning)",
    "var(--ks-teal)",
    "var(--ks-danger)",
    "var(--ks-text-lo)",
  ];
  show(
    <div data-theme={theme}>
      {colors.map((color) => (
        <div key={color} title={color} style={{ color: Ks.ink(color) }}>
          <KsIconChip icon={DropIcon} color={color} />
        </div>
      ))}
    </div>,
  );
  // Once this one is visible the others are too, since all are drawn together. Each colour serves
  // as the title by which its element is found.
  await expect.element(page.getByTitle("#ffff00")).toBeVisible();
  for (const color of colors) {
    const text = page.getByTitle(color).element();
    const chip = getComputedStyle(text.firstElementChild!);
    // The chip's background may be translucent, so it is laid over the theme's surface first. Both
    // the icon and the ink are then compared with this mixed colour.
    const ground = painted(surface, chip.backgroundColor);
    // A soft expectation lets the loop go on, so one run names each colour that falls short.
    expect.soft(Ks.contrast(painted(ground, chip.color), ground), color).toBeGreaterThanOrEqual(3);
    expect
      .soft(Ks.contrast(painted(ground, getComputedStyle(text).color), ground), color)
      .toBeGreaterThanOrEqual(4.5);
  }
});
