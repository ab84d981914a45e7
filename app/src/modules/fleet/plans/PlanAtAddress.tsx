/*
 * Finds a plan by loading the whole list of its kind and searching it for the id in the address,
 * then hands it to a render function. Without an id the load stays disabled and the function is
 * called at once.
 */
import type { ReactNode } from "react";
import { useParams } from "react-router";
import { KsAppBar } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { Gone } from "@/widgets/page/Gone";
import { PageBody } from "@/widgets/page/KsPage";
import type { Drawing } from "../data/FleetMeta";
import type { PlanKind } from "./planKinds";

interface Props<Plan extends Drawing> {
  kind: PlanKind<Plan>;
  title: string;
  children: (plan: Plan | undefined) => ReactNode;
}

/** Passes the area or route in the address to its editor, or undefined for a new one. */
export const PlanAtAddress = <Plan extends Drawing>({ kind, title, children }: Props<Plan>) => {
  const { id } = useParams();
  const plan = useLoad({
    key: ["fleet", "edited", kind.name, id],
    // Null means that the list was read and has no such id, while undefined means that no data is
    // there yet.
    load: async ({ backend }) => (await kind.fetch(backend)).find((one) => one.id === id) ?? null,
    enabled: id !== undefined,
    once: true,
  });
  // A null result doesn't pass here: it goes on to the page below, whose content is Gone.
  if (id === undefined || plan.data) return children(plan.data ?? undefined);
  return (
    <>
      <KsAppBar title={title} />
      <main>
        <PageBody load={plan} skeleton="chart">
          {() => <Gone />}
        </PageBody>
      </main>
    </>
  );
};
