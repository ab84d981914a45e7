/*
 * Sends touches through the browser's own input at one fixed point while what lies under it is
 * replaced, moved or left alone, and checks which of them become presses. `open` shows a view that
 * is drawn anew from its number of taps, and gives back that point with the list of presses. The
 * tests tap at chosen times or without any delay, then compare the list. Where taps are held back
 * at first, a pause and one more tap show that the place works again.
 */
import { pause } from "@kestrin/client";
import { useState, type ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { show } from "@/utils/testing/show";
import { KsButton } from "../actions/KsButton";
import { OverlayHost } from "../overlay/OverlayHost";
import { middleOf, tapAt } from "./testing";

/**
 * A fixed size keeps a replacement under the same point. The height also matches the 60px by which
 * the last two tests push their content down.
 */
const look = { width: 200, height: 60 };

/** Draws a button, or what replaces it after so many taps, and records which were pressed. */
const open = async (draw: (taps: number, press: () => void) => ReactNode) => {
  // Holds the count that the pressed button was drawn with, so [0, 1] means a second press that
  // reached the view drawn after the first.
  const pressed: number[] = [];
  const View = () => {
    const [taps, setTaps] = useState(0);
    const press = () => {
      pressed.push(taps);
      setTaps(taps + 1);
    };
    return <div style={{ padding: 100 }}>{draw(taps, press)}</div>;
  };
  show(
    <>
      <View />
      <OverlayHost />
    </>,
  );
  // Measured once, before any tap: `place` stays where the first button in the document was,
  // whatever moves later.
  const button = await vi.waitUntil(() => document.querySelector("button"));
  return { pressed, place: middleOf(button) };
};

/**
 * The changing key makes React mount a new element after a tap, though label, size and place stay
 * the same.
 */
const another = (taps: number, press: () => void) => (
  <button key={taps} style={look} onClick={press}>
    Clear
  </button>
);

test.each<[string, (taps: number, press: () => void) => ReactNode]>([
  ["another button", another],
  [
    "a button that does something else now",
    (taps, press) => <KsButton onClick={press}>{taps ? "Complete" : "Start"}</KsButton>,
  ],
])("%s in the place of the one that was tapped takes no tap until people have seen it", async (_, draw) => {
  const { pressed, place } = await open(draw);
  const start = Date.now();
  // These are times written into the touches, not waits. The taps at 150 and 500 ms meet the
  // replacement and must not count.
  for (const after of [0, 150, 500]) await tapAt(place, start + after);
  expect(pressed).toEqual([0]);
  // The new button must have an animation while it takes no taps.
  expect(document.querySelector("button")!.getAnimations()).not.toEqual([]);
  await pause(1000);
  await tapAt(place);
  expect(pressed).toEqual([0, 1]);
});

test.each<[string, (taps: number, press: () => void) => ReactNode]>([
  [
    "the same button",
    (_, press) => (
      <button style={look} onClick={press}>
        More
      </button>
    ),
  ],
  [
    "a button that runs while it is held",
    (taps, press) => (
      <button style={look} onClick={press} aria-pressed={taps % 2 === 1} data-holds>
        Inch
      </button>
    ),
  ],
  [
    "the way back from page to page",
    (taps, press) => (
      <button key={taps} style={look} onClick={press} data-again>
        Back
      </button>
    ),
  ],
])("%s can be tapped fast", async (_, draw) => {
  const { pressed, place } = await open(draw);
  // Without a time each tap follows as soon as the one before has been sent, and all three must
  // count.
  for (let tap = 0; tap < 3; tap++) await tapAt(place);
  expect(pressed).toEqual([0, 1, 2]);
});

test("a switch stays as the first of many fast taps has put it, and turns back when people tap anew", async () => {
  const { pressed, place } = await open((taps, press) => (
    <button role="switch" aria-checked={taps % 2 === 1} style={look} onClick={press}>
      Pump
    </button>
  ));
  const start = Date.now();
  // Were all four taps to count, the switch would end where it began.
  for (const after of [0, 60, 120, 180]) await tapAt(place, start + after);
  expect(pressed).toEqual([0]);
  await pause(500);
  await tapAt(place);
  expect(pressed).toEqual([0, 1]);
});

test("a double tap on a tab that slides away takes one tab, and whoever taps on there takes the next", async () => {
  // Each press shifts the strip by one tab width, 200px, which puts the next tab under `place`.
  // The tabs keep their keys, so that tab was there before and is not newly mounted.
  const { pressed, place } = await open((taps, press) => (
    <div role="tablist" style={{ marginInlineStart: -200 * taps, display: "flex" }}>
      {[0, 1, 2].map((tab) => (
        <button key={tab} role="tab" style={{ ...look, flex: "none" }} onClick={press}>
          {tab}
        </button>
      ))}
    </div>
  ));
  const start = Date.now();
  for (const after of [0, 150]) await tapAt(place, start + after);
  expect(pressed).toEqual([0]);
  await pause(600);
  await tapAt(place);
  expect(pressed).toEqual([0, 1]);
});

test("a bar takes a tap also while the rows behind it move", async () => {
  const { pressed, place } = await open((_, press) => (
    <>
      <nav style={{ position: "fixed" }}>
        <button style={look} onClick={press}>
          Home
        </button>
      </nav>
      <div id="news" />
      {another(0, () => undefined)}
      {another(1, () => undefined)}
    </>
  ));
  await pause(100);
  // Pushes the rows down by 60px, while the fixed bar stays under `place`.
  document.querySelector<HTMLElement>("#news")!.style.height = "60px";
  await pause(50);
  await tapAt(place);
  expect(pressed).toEqual([0]);
});

test("a finger that comes down on what was pushed there that very moment presses nothing", async () => {
  const { pressed, place } = await open((_, press) => (
    <>
      <div id="news" />
      {another(0, press)}
      {another(1, press)}
    </>
  ));
  await pause(100);
  document.querySelector<HTMLElement>("#news")!.style.height = "60px";
  await pause(50);
  // `place` was measured before the push, so 60px below it is now the middle of the first button,
  // which came there about 50 ms ago.
  await tapAt({ x: place.x, y: place.y + 60 });
  expect(pressed).toEqual([]);
  await pause(500);
  await tapAt({ x: place.x, y: place.y + 60 });
  expect(pressed).toEqual([0]);
});
