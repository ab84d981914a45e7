/*
 * Checks that a control keeps the keyboard focus when its own press makes a spinner appear. Each
 * case draws a row or a card from a busy flag and a press handler, and one shared test runs them.
 */
import { useState, type ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { Ks, KsRow, KsSpinner, KsSwitch } from "@/config/themes";
import PlanIcon from "~icons/material-symbols/event-repeat-outline-rounded";
import { show } from "@/utils/testing/show";
import { ItemCard } from "./ItemCard";

test.each<[string, (isBusy: boolean, press: () => void) => ReactNode]>([
  [
    "row",
    (isBusy, press) => <KsRow title="Export" trailing={isBusy && <KsSpinner label="…" />} onTap={press} />,
  ],
  [
    "switch of a card",
    (isBusy, press) => (
      <ItemCard
        icon={PlanIcon}
        color={Ks.palette.accent}
        title="Plan"
        busy={isBusy}
        trailing={<KsSwitch semanticLabel="Plan" value onChanged={press} />}
      />
    ),
  ],
])("a %s that shows a spinner after its press keeps the focus", async (_, draw) => {
  const Thing = () => {
    const [isBusy, setBusy] = useState(false);
    // Busy is never reset, so the spinner stays until the check.
    return draw(isBusy, () => setBusy(true));
  };
  show(<Thing />);
  const control = await vi.waitUntil(() => document.querySelector<HTMLElement>("button, input"));
  control.focus();
  await userEvent.keyboard(" ");
  // The focus is compared only after the spinner has rendered; earlier the check would pass
  // without testing anything.
  await vi.waitUntil(() => document.querySelector("[role=img]"));
  // It must be the same element: a control that was mounted anew would have lost the focus.
  expect(document.activeElement).toBe(control);
});
