import { hasFocusSince } from "../focus/keepFocus";
import { controlOf, toggles } from "./controls";
import { watchLayout } from "./layoutMoves";
import { lastAction } from "./touch";

/** People need so many milliseconds to see what has appeared under their finger, and to tap it on purpose. */
const untilSeen = 600;
/** Whoever taps on within this time hasn't looked up yet. */
const hasty = 400;
/** If the answer takes longer than that, some people tap again in doubt, within this time. */
const doubtful = 1300;
/** A second press of a switch within this time is a double tap. Later, people may have seen what the first one did. */
const twice = 350;
/** The two taps of a double tap are at most so many pixels apart. */
const near = 24;
/** For how long, and how often, the place of a tap is checked: a slow server's answer changes the page late. */
const watched = 5000;
const pace = 100;

/** What can be pressed at a point. A button whose words have changed does something else now. */
interface Thing {
  readonly control: Element;
  readonly words: string | null;
}

const thingOf = (target: Element): Thing => {
  const control = controlOf(target);
  return { control, words: control.matches("[data-look]") ? control.textContent : null };
};

const isSame = (one: Thing | undefined, other: Thing) =>
  one?.control === other.control && one.words === other.words;

/** Whether fast taps in one place are meant for what has appeared there. */
const isMeant = (last: Element, next: Element) =>
  // People go back by several pages in a row.
  next.matches("[data-again]") ||
  // The screensaver waits for the end of a double tap itself.
  last.matches("[data-saver]");

/**
 * What only navigates or opens something can be undone, so people who know the way needn't wait. In a row of choices,
 * the next one slides under the finger.
 */
const isHarmless = (last: Element, next: Element) =>
  next.matches("a, [role=link], [role=tab], [aria-haspopup], [type=search]") ||
  next.closest("[data-choices]")?.contains(last);

/**
 * Ignores taps on what appeared under the finger only a moment ago. After a tap a sheet rises, a page opens or a list
 * closes up, and the second tap of a double tap would press what is there now. Or a new row pushes the others down just
 * as the finger comes.
 *
 * Such a press is cancelled from its `pointerdown` on, for the few controls that act before the finger leaves.
 */
export const ignoreStrayTaps = (): (() => void) => {
  const stop = new AbortController();
  const options = { capture: true, signal: stop.signal };
  const layout = watchLayout(hasty);

  /** The last tap that counted, and what lies in its place now, since when. */
  let last: (Thing & { x: number; y: number; at: number }) | undefined;
  let under: (Thing & { since: number }) | undefined;
  let watch: ReturnType<typeof setInterval> | undefined;
  const look = () => {
    const now = performance.now();
    const target = last && document.elementFromPoint(last.x, last.y);
    const thing = target && thingOf(target);
    if (thing && !isSame(under, thing)) under = { ...thing, since: now };
    if (last && now - last.at <= watched) return;
    clearInterval(watch);
    watch = undefined;
  };

  /** Whether people can't have seen yet what lies in the place of their last tap. */
  const hasJustCome = (next: Element, before: NonNullable<typeof last>, since: number, now: number) => {
    if (isHarmless(before.control, next)) return now - since < hasty;
    const { begun, done } = lastAction.getState();
    const isLate = begun >= before.at && (done < begun || done - begun > hasty);
    return now - since < untilSeen || (isLate && now - begun < doubtful);
  };

  const isStray = (thing: Thing, { clientX: x, clientY: y, timeStamp: now }: MouseEvent) => {
    if (watch && last && Math.hypot(x - last.x, y - last.y) <= near) {
      if (isSame(last, thing)) {
        // Fast repeated taps count as one: people who want to stop something must find it stopped.
        const isOneWish = thing.control.matches(toggles) && now - last.at < twice;
        if (isOneWish) last.at = now;
        return isOneWish;
      }
      if (isMeant(last.control, thing.control)) return false;
      look();
      if (under && !isSame(last, under) && hasJustCome(thing.control, last, under.since, now)) return true;
    }
    return layout.hasTaken(thing.control, x, y);
  };

  /** What the finger came down on, and whether that counts. */
  let press: { thing: Thing; isStray: boolean } | undefined;
  const judge = (event: MouseEvent) => {
    const thing = thingOf(event.target as Element);
    press = { thing, isStray: isStray(thing, event) };
    if (press.isStray) event.preventDefault();
  };
  const onPointerDown = (event: PointerEvent) => {
    press = undefined;
    // A mouse stays in place between two clicks, and its engine counts them.
    if (event.pointerType !== "mouse") judge(event);
  };
  const onMouseDown = (event: MouseEvent) => {
    if (!press && event.detail > 1) judge(event);
  };
  /** Whether the last press came from a key. */
  let isKey = false;
  const onClick = (event: MouseEvent) => {
    // From a script.
    if (!event.isTrusted) return;
    const thing = thingOf(event.target as Element);
    const wasKey = isKey;
    // Or a screen reader.
    isKey = event.detail === 0;
    // Something else may have appeared there while the finger was down, or got the focus after the first of two presses.
    const isNew = isKey
      ? wasKey && hasFocusSince(thing.control, untilSeen)
      : press && (press.isStray || !isSame(press.thing, thing));
    if (isNew) {
      event.preventDefault();
      event.stopPropagation();
      console.debug("A tap was dropped: it came before people could see what it hits,", thing.control);
      // People see which one takes their next tap.
      thing.control.animate({ opacity: 0.3, offset: 0 }, untilSeen);
      return;
    }
    if (isKey) return;
    last = { ...thing, x: event.clientX, y: event.clientY, at: event.timeStamp };
    under = { ...thing, since: -Infinity };
    watch ??= setInterval(look, pace);
  };

  // Held down, it would press 30 times a second.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.repeat && event.key === "Enter" && !(event.target as Element).matches("textarea"))
      event.preventDefault();
  };

  window.addEventListener("keydown", onKeyDown, options);
  window.addEventListener("pointerdown", onPointerDown, options);
  window.addEventListener("mousedown", onMouseDown, options);
  window.addEventListener("click", onClick, options);
  // People who scroll see what comes.
  window.addEventListener("pointercancel", () => (last = undefined), options);
  return () => {
    clearInterval(watch);
    layout.stop();
    stop.abort();
  };
};
