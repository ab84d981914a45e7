/*
 * Shows the service plans as cards, with a button for a new one. Plans and quota come from the
 * same load. With the quota used up the button is muted and a tap only tells the limit; otherwise
 * `create` runs, which passes the devices on to `showPlanSheet`.
 */
import PlansIcon from "~icons/material-symbols/event-repeat-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline";
import { KsEmptyState, KsFab, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { isFull } from "@/utils/services/brand/quota";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { useWithDevices } from "@/widgets/pick/useWithDevices";
import { PlanCard } from "./PlanCard";
import { showPlanSheet } from "./PlanSheet";
import { useMaintenance } from "./useMaintenance";

/** What is serviced when: by the calendar, by a meter, or by a reading that nears its limit. */
export const MaintenancePlansPage = () => {
  const load = useMaintenance();
  const { data } = load;
  const create = useWithDevices(showPlanSheet);
  // A negative limit means that there is none, so just the number of plans is shown. Before the
  // data is there, this is undefined.
  const count = data && (data.limit < 0 ? S.mtpCount(data.plans.length) : S.mtpUsed(data.used, data.limit));

  // The page gets only the plans as its data, so work orders in the same reply don't keep it from
  // being empty.
  return (
    <KsPage
      wide
      title={S.mtpTitle}
      top={<NeedsControl />}
      subtitle={() => count}
      load={{ ...load, data: data?.plans }}
      empty={<KsEmptyState icon={PlansIcon} title={S.mtpNone} message={S.mtpNoneBody} />}
      fab={
        data && isFull(data) ? (
          <KsFab muted icon={LockIcon} label={S.mtpNew} onTap={() => showSnack(S.mtpLimit(data.limit))} />
        ) : (
          <KsFab label={S.mtpNew} busy={create.isBusy()} onTap={() => void create.run()} />
        )
      }
    >
      {(plans) => <CardGrid items={plans}>{(plan) => <PlanCard plan={plan} />}</CardGrid>}
    </KsPage>
  );
};
