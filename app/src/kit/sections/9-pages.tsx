/*
 * Shows what `Loaded` makes of a load that is running, failed, empty or out of date. The states
 * are constants, so each stays as it is, and one `rows` function draws the data for them all.
 */
import { timeout } from "@kestrin/client";
import InboxIcon from "~icons/material-symbols/inbox-outline-rounded";
import { KsCard, KsEmptyState, KsGroup, KsRow } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { Loaded } from "@/widgets/page/Loaded";

export const title = "What a load shows";

const pumps = ["Feed pump", "Drain pump"];
/**
 * Starts from a load that knows nothing; the given fields are spread last and win.
 */
const load = (state: Partial<Load<string[]>>): Load<string[]> => ({
  data: undefined,
  error: undefined,
  lastKnown: undefined,
  // Ends after a second without changing the state, so a failed load stays failed.
  reload: () => new Promise((resolve) => setTimeout(resolve, 1000)),
  ...state,
});

/**
 * `old` has data and an error together, last known ten minutes before this module loaded.
 */
const states = {
  loading: load({}),
  failed: load({ error: timeout() }),
  empty: load({ data: [] }),
  old: load({ data: pumps, error: timeout(), lastKnown: Date.now() - 600_000 }),
};

const rows = (names: string[]) => (
  <KsGroup>
    {names.map((name) => (
      <KsRow key={name} title={name} />
    ))}
  </KsGroup>
);

export default function Pages() {
  return (
    <>
      <Loaded small load={states.loading}>
        {rows}
      </Loaded>
      <Loaded load={states.failed}>{rows}</Loaded>
      <KsCard>
        <Loaded small load={states.failed} failedTitle="Pumps not loaded">
          {rows}
        </Loaded>
      </KsCard>
      <Loaded load={states.empty} empty={<KsEmptyState icon={InboxIcon} title="No pumps yet" />}>
        {rows}
      </Loaded>
      <Loaded load={states.old}>{rows}</Loaded>
    </>
  );
}
