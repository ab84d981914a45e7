/*
 * Renders pressables and cards in a real browser, then presses them with pointer and keys to check
 * which callback answers. The last test reads the accessibility tree instead, where a card with
 * controls must appear as one described button.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { KsCard } from "./KsCard";
import { KsPressable } from "./KsPressable";

test("without a callback it is no button, and taps reach what is around it", async () => {
  const onTap = vi.fn<() => void>();
  show(
    <KsPressable onTap={onTap}>
      <KsPressable>Pump</KsPressable>
    </KsPressable>,
  );
  // The locator fails on two matches, so this also proves that the inner box is no button.
  await expect.element(page.getByRole("button")).toBeVisible();
  await page.getByText("Pump").click();
  expect(onTap).toHaveBeenCalledOnce();
});

test("a long press is not a tap as well", async () => {
  const [onTap, onLongPress] = [vi.fn<() => void>(), vi.fn<() => void>()];
  show(
    <KsPressable onTap={onTap} onLongPress={onLongPress}>
      Pump
    </KsPressable>,
  );
  const pump = page.getByRole("button", { name: "Pump" });
  // 650 ms outlasts the 500 ms hold timer, so the long press has fired before the release, and the
  // click that follows finds `held` set.
  await pump.click({ delay: 650 });
  expect([onTap.mock.calls.length, onLongPress.mock.calls.length]).toEqual([0, 1]);
  // A new `pointerdown` resets `held`, so this short click counts as a tap again.
  await pump.click();
  expect([onTap.mock.calls.length, onLongPress.mock.calls.length]).toEqual([1, 1]);
});

test("controls inside a card keep their taps", async () => {
  const [onTap, onOpen] = [vi.fn<() => void>(), vi.fn<() => void>()];
  show(
    <KsCard onTap={onTap} withControls>
      Pump <button onClick={onOpen}>Open</button>
    </KsCard>,
  );
  await page.getByRole("button", { name: "Open", exact: true }).click();
  expect([onTap.mock.calls.length, onOpen.mock.calls.length]).toEqual([0, 1]);
  await page.getByRole("button", { name: "Pump" }).click({ position: { x: 20, y: 20 } });
  // The click before left the focus on the card's button, so Enter presses it once more: two taps
  // in all.
  await userEvent.keyboard("{Enter}");
  expect([onTap.mock.calls.length, onOpen.mock.calls.length]).toEqual([2, 1]);
});

test("a card says all its words once, and its controls speak for themselves", async () => {
  const card = (name: string, news?: string) => (
    <KsCard onTap={() => {}} withControls label={name}>
      <div>
        <svg role="img" aria-label="Pinned" />
        <p>{name}</p>
        <p>Online</p>
      </div>
      <div>
        <p>Boiler room</p>
        {news && <p>{news}</p>}
        <output>Switched</output>
        <button>Turn off</button>
      </div>
    </KsCard>
  );
  const draw = show(card("Pump"));
  // The name is missing from the description because it is already the label; "Switched" and "Turn
  // off" are missing because they speak for themselves.
  const expectWords = async (name: string, words = "Pinned Online Boiler room") => {
    const whole = page.getByRole("button", { name, exact: true });
    await expect.element(whole).toHaveAccessibleDescription(words);
    await expect.element(page.getByRole("paragraph")).not.toBeInTheDocument();
    await expect.element(page.getByRole("status")).toHaveTextContent("Switched");
    await expect.element(page.getByRole("button", { name: "Turn off" })).toBeVisible();
  };
  await expectWords("Pump");
  draw(card("Fan"));
  await expectWords("Fan");
  // The label stays the same here, so only the mutation observer can notice the added paragraph.
  draw(card("Fan", "2 alarms"));
  await expectWords("Fan", "Pinned Online Boiler room 2 alarms");
});
