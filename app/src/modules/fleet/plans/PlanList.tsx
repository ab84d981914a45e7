/*
 * Shows the plans of one kind as cards and leads to their editor: the add button opens `/new`
 * below the kind's address, and a tap on a card opens `/edit/` with the plan's id. The same load
 * feeds the cards and useRemove, so both work on one list. A long press and the card's delete
 * action end in the same call.
 */
import { KsEmptyState, KsFab, type Icon } from "@/config/themes";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { CardGrid } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { KsPage } from "@/widgets/page/KsPage";
import type { Drawing } from "../data/FleetMeta";
import { fleetKeys } from "../data/FleetRepository";
import { useRemove } from "../office/useRemove";
import { usePlans, type PlanKind } from "./planKinds";

interface Props<Plan extends Drawing> {
  kind: PlanKind<Plan>;
  title: string;
  countText: (count: number) => string;
  emptyText: string;
  /** What a plan of this kind is for. */
  emptyHint: string;
  newLabel: string;
  /**
   * Separate from `kind.icon`, because the add button for routes has an icon of its own.
   */
  newIcon: Icon;
  lineOf: (plan: Plan) => string;
}

export const PlanList = <Plan extends Drawing>({ kind, title, lineOf, ...words }: Props<Plan>) => {
  const plans = usePlans(kind);
  // Names fleetKeys.meta for a reload, as the editor does on a save, so that what is kept under
  // that key doesn't go on showing a removed plan.
  const remove = useRemove(kind.name, plans, { nameOf: ({ name }) => name, reloads: [fleetKeys.meta] });
  return (
    <KsPage
      wide
      title={title}
      subtitle={(all) => words.countText(all.length)}
      load={plans}
      empty={<KsEmptyState icon={kind.icon} title={words.emptyText} message={words.emptyHint} />}
      fab={<KsFab label={words.newLabel} icon={words.newIcon} onTap={() => navigateTo(`${kind.list}/new`)} />}
    >
      {(all) => (
        <CardGrid items={all}>
          {(plan) => (
            <ItemCard
              icon={kind.icon}
              color={kind.color}
              title={plan.name}
              line={lineOf(plan)}
              onTap={() => navigateTo(pathTo(`${kind.list}/edit/:id`, { id: plan.id }))}
              onLongPress={() => remove(plan)}
              onDelete={() => remove(plan)}
            />
          )}
        </CardGrid>
      )}
    </KsPage>
  );
};
