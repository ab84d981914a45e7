/*
 * Draws a plan with a switch, a way to delete it and a button that marks it as serviced, all run
 * through `usePlanActions`. Toggling or removing makes the whole card busy, servicing just its
 * button. While servicing runs the switch has no handler, and while toggling runs the button is
 * disabled, so from this card the two don't overlap on a plan.
 */
import CalendarIcon from "~icons/material-symbols/event-repeat-outline-rounded";
import ServicedIcon from "~icons/material-symbols/restart-alt-rounded";
import MeterIcon from "~icons/material-symbols/speed-outline-rounded";
import TrendIcon from "~icons/material-symbols/trending-up-rounded";
import { Ks, KsButton, KsStatusPill, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { Plan } from "./MaintenanceApi";
import { kindName, planLine, planName } from "./maintenanceWording";
import { usePlanActions } from "./useMaintenance";

/**
 * Needs an entry for each of `planKinds`, as `look.color` is read without a check.
 */
const looks = {
  time: { icon: CalendarIcon, color: Ks.palette.teal },
  meter: { icon: MeterIcon, color: Ks.palette.violet },
  predictive: { icon: TrendIcon, color: Ks.palette.accent },
};

export const PlanCard = ({ plan }: { plan: Plan }) => {
  const { toggle, service, remove } = usePlanActions();
  // Always finds a look, because `readPlan` turns an unknown kind into "time".
  const look = looks[plan.kind];
  return (
    <ItemCard
      {...look}
      title={planName(plan)}
      line={planLine(plan)}
      busy={toggle.isBusy() || remove.isBusy()}
      trailing={
        <KsSwitch
          semanticLabel={planName(plan)}
          value={plan.enabled}
          onChanged={service.isBusy() ? undefined : () => void toggle.run(plan)}
        />
      }
      status={<KsStatusPill label={kindName(plan.kind)} color={look.color} />}
      onDelete={() => void remove.run(plan)}
      buttons={
        <KsButton
          look="text"
          icon={ServicedIcon}
          busy={service.isBusy()}
          disabled={toggle.isBusy()}
          onClick={() => void service.run(plan)}
        >
          {S.mtpServicedBtn}
        </KsButton>
      }
    />
  );
};
