/*
 * Two parts of one page poll a loader that can be switched to fail, and the page must answer for
 * both. While they fail, each keeps its last text, its pill turns from "Online" to "Unknown", and
 * a single note gives the age. Once loads succeed again, the note goes.
 */
import { OrvantaError } from "@kestrin/client";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { WithPageAge } from "@/core/data/pageAge";
import { useLoad } from "@/core/data/useLoad";
import { NowPill } from "../NowPill";
import { KsPage } from "./KsPage";
import { Loaded } from "./Loaded";

test("parts that get no answer are told of once, by their page, and nothing is called online", async () => {
  // Read anew by each load, every 50 ms, so flipping it takes effect without another render.
  let isAway = false;
  const Pump = ({ name }: { name: string }) => {
    const load = async () => {
      if (isAway) throw new OrvantaError("Unable to connect", { errorCode: "general" });
      return name;
    };
    return (
      <Loaded small load={useLoad({ key: [name], load, every: 50 })}>
        {(text) => (
          <p>
            {text} <NowPill label="Online" color="green" />
          </p>
        )}
      </Loaded>
    );
  };
  showWith(
    {},
    <WithPageAge>
      <KsPage title="Pumps" showBack={false}>
        <Pump name="Boiler" />
        <Pump name="Well" />
      </KsPage>
    </WithPageAge>,
  );
  await expect.element(page.getByText("Boiler Online")).toBeVisible();
  expect(page.getByText(/^Last known/).elements()).toHaveLength(0);

  isAway = true;
  // Both parts are awaited first, so that the check for a single note runs after both have failed.
  await expect.element(page.getByText("Well Unknown")).toBeVisible();
  await expect.element(page.getByText("Boiler Unknown")).toBeVisible();
  // This check fails if there is more than one.
  await expect.element(page.getByText(/^Last known/)).toBeVisible();

  isAway = false;
  await expect.element(page.getByText("Boiler Online")).toBeVisible();
  await expect.element(page.getByText(/^Last known/)).not.toBeInTheDocument();
});
