/*
 * Runs ReorderList in a real browser, by mouse and by keyboard. `Rooms` owns the order and feeds
 * each move back into the list, so the second move of a test starts from the result of the first.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { ReorderList } from "./ReorderList";

const Rooms = () => {
  const [rooms, setRooms] = useState(["Hall", "Roof", "Shed"]);
  return (
    <div style={{ paddingBlock: 160 }}>
      <ReorderList items={rooms} keyOf={String} nameOf={String} onOrder={setRooms}>
        {String}
      </ReorderList>
    </div>
  );
};

/**
 * The name matches in part: the label goes on after it with a colon.
 */
const handle = (name: string) => page.getByRole("button", { name });
const order = () => page.getByRole("list").element().textContent;

test("a row is dragged down and up", async () => {
  show(<Rooms />);
  await userEvent.dragAndDrop(handle("Hall"), handle("Shed"));
  await expect.poll(order).toBe("RoofShedHall");
  await userEvent.dragAndDrop(handle("Shed"), handle("Roof"));
  await expect.poll(order).toBe("ShedRoofHall");
});

test("the arrow keys move a row, which keeps the focus and stops at the end", async () => {
  show(<Rooms />);
  await expect.element(handle("Hall")).toBeVisible();
  // Tab reaches the first handle. Two presses take Hall from index 0 to 2; the third asks for 3,
  // which `move` ignores, so the message stays.
  await userEvent.keyboard("{Tab}{ArrowDown}{ArrowDown}{ArrowDown}");
  expect(order()).toBe("RoofShedHall");
  await expect.element(handle("Hall")).toHaveFocus();
  await expect.element(page.getByRole("status")).toHaveTextContent("Hall: 3 of 3");
});
