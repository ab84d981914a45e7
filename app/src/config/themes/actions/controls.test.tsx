import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { KsButton } from "./KsButton";
import { KsGradientButton } from "./KsGradientButton";
import { KsIconButton } from "./KsIconButton";
import { KsSwitchTile } from "./KsSwitchTile";

test("busy buttons keep the focus but take no taps and send no form", async () => {
  const act = vi.fn<(event?: unknown) => void>();
  show(
    <form onSubmit={act}>
      <KsGradientButton label="Start" onPressed={act} busy type="submit" />
      <KsButton onClick={act} busy type="submit">
        Save
      </KsButton>
      <KsIconButton icon={() => null} label="Refresh" onClick={act} busy />
    </form>,
  );
  for (const name of ["Start", "Save", "Refresh"]) {
    const button = page.getByRole("button", { name });
    await button.click({ force: true });
    expect(document.activeElement).toBe(button.element());
  }
  expect(act).not.toHaveBeenCalled();
});

test("a switch turns by a tap on its row and by the keyboard", async () => {
  const Alerts = () => {
    const [on, setOn] = useState<boolean>();
    return <KsSwitchTile title="Alerts" subtitle="Sound" value={on} onChanged={setOn} />;
  };
  show(<Alerts />);
  const alerts = page.getByRole("switch", { name: "Alerts", exact: true });
  // Its state is still unknown, but it can be turned off.
  await page.getByText("Sound").click();
  await expect.element(alerts).not.toBePartiallyChecked();
  await page.getByText("Sound").click();
  await expect.element(alerts).toBeChecked();
  await userEvent.keyboard(" ");
  await expect.element(alerts).not.toBeChecked();
});
