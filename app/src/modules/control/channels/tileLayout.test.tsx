/*
 * Checks in a real browser how many columns the tiles' grid forms for a given window width and
 * letter size. The first two rows sit on either side of a limit: 339 gives one column, and 340
 * gives two even with larger letters.
 */
import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import styles from "./Channels.module.css";

const pagePadding = 32;

test.each([
  { window: 339, letters: 1, columns: 1 },
  { window: 340, letters: 1.3, columns: 2 },
  { window: 412, letters: 1.31, columns: 1 },
  { window: 700, letters: 1, columns: 4 },
])(
  "$columns in a row of a window of $window with letters of $letters",
  async ({ window, letters, columns }) => {
    const root = document.documentElement.style;
    root.fontSize = `${16 * letters}px`;
    onTestFinished(() => void (root.fontSize = ""));
    show(
      <div style={{ width: window - pagePadding }}>
        <ul className={styles.tiles}>
          <li>Tile</li>
        </ul>
      </div>,
    );
    // The computed style lists one size per column, so a single tile is enough to count 4.
    await expect
      .poll(() => getComputedStyle(page.getByRole("list").element()).gridTemplateColumns.split(" "))
      .toHaveLength(columns);
  },
);
