/*
 * Drags a card sideways in a real browser and checks which action appears, that a tap on it counts
 * once, and that the action goes away after a tap or a scroll.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import DoneIcon from "~icons/material-symbols/done-rounded";
import { show } from "@/utils/testing/show";
import { Swipeable } from "./Swipeable";

const card = page.getByRole("button", { name: "Card" });
const action = (label: string, onTap = () => {}) => ({ label, icon: DoneIcon, color: "#137a55", onTap });
/**
 * The card fills the room, so both positions count from the same left edge: 100 to 200 is a drag
 * of 100 pixels to the right.
 */
const drag = (from: number, to: number) =>
  userEvent.dragAndDrop(card, page.getByTestId("room"), {
    sourcePosition: { x: from, y: 20 },
    targetPosition: { x: to, y: 20 },
  });

// A drag to the right uncovers the left side, which is the start in ltr and the end in rtl.
test.each([
  ["ltr", "Start"],
  ["rtl", "End"],
])("in a line that runs %s, a drag to the right uncovers %s and presses nothing", async (dir, label) => {
  const [onTap, onOpen] = [vi.fn<() => void>(), vi.fn<() => void>()];
  show(
    <div dir={dir} data-testid="room" style={{ width: 300 }}>
      <Swipeable start={action("Start", onTap)} end={action("End", onTap)}>
        <button type="button" style={{ width: "100%", height: 60 }} onClick={onOpen}>
          Card
        </button>
      </Swipeable>
    </div>,
  );
  await drag(100, 200);
  const uncovered = page.getByRole("button", { name: label });
  await uncovered.click();
  await expect.element(uncovered).not.toBeInTheDocument();
  // Both actions share `onTap`, so the label tells them apart. The zero shows that the drag didn't
  // end as a click on the card.
  expect([onTap.mock.calls.length, onOpen.mock.calls.length]).toEqual([1, 0]);

  await drag(100, 200);
  await expect.element(uncovered).toBeVisible();
  document.dispatchEvent(new Event("scroll"));
  await expect.element(uncovered).not.toBeInTheDocument();
});
