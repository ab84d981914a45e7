/*
 * Tests the slider with real touches in a page that can scroll. `Light` feeds each value back and
 * writes "at" for a change and "set" for a commit into `sent`, so a test can compare the order of
 * both.
 */
import { pause } from "@kestrin/client";
import { useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { slide, tap } from "../taps/testing";
import { KsSlider } from "./KsSlider";

const sent: string[] = [];
beforeEach(() => void (sent.length = 0));

const Light = () => {
  const [value, setValue] = useState(50);
  // Taller than the window, so that a finger moving up can scroll the page.
  return (
    <div style={{ height: 3000, paddingTop: 300 }}>
      <KsSlider
        label="Brightness"
        value={value}
        onChange={(now) => {
          sent.push(`at ${now}`);
          setValue(now);
        }}
        onCommit={(now) => sent.push(`set ${now}`)}
      />
    </div>
  );
};

const open = async () => {
  show(<Light />);
  return (await vi.waitFor(() => page.getByRole("slider").element())) as HTMLInputElement;
};

test("a finger that scrolls over a slider leaves it alone, and a key moves it afterwards", async () => {
  const slider = await open();
  // The finger goes 30 pixels along but 200 up, so it counts as scrolling.
  await slide(slider, 30, -200);
  await pause(100);
  expect(window.scrollY).toBeGreaterThan(50);
  expect(sent).toEqual([]);
  expect(slider.value).toBe("50");
  slider.focus();
  await userEvent.keyboard("{ArrowRight}");
  // The touch must be forgotten by now, or the key's change would be held back as well.
  expect(sent).toEqual(["at 51", "set 51"]);
});

test("a finger that slides along or taps sets it", async () => {
  const slider = await open();
  await slide(slider, 80, 5);
  await expect.poll(() => sent.at(-1)).toMatch(/^set [67]\d$/);
  // Emptied in place, because `Light` writes to this same array.
  sent.length = 0;
  await tap(slider);
  await expect.poll(() => sent).toEqual(["at 50", "set 50"]);
});

test("one that nobody moves along keeps up with the finger, and then shows what is so", async () => {
  show(<KsSlider label="Level" value={50} onCommit={(now) => sent.push(`set ${now}`)} />);
  const slider = (await vi.waitFor(() => page.getByRole("slider").element())) as HTMLInputElement;
  await slide(slider, 80, 5);
  await expect.poll(() => sent).toEqual([expect.stringMatching(/^set [67]\d$/)]);
  // Nothing has taken over the new value, so the thumb returns to the 50 it was given.
  await expect.poll(() => slider.value).toBe("50");
});
