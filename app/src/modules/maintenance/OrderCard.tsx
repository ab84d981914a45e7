/*
 * Draws a work order with its priority, its status and a button for the next step. `steps` gives
 * only the button's look: which status follows is decided in `useAdvanceOrder`, from the order
 * itself, so the two have to be changed together.
 */
import WrenchIcon from "~icons/material-symbols/build-outline-rounded";
import DoneIcon from "~icons/material-symbols/check-circle-outline-rounded";
import StartIcon from "~icons/material-symbols/play-arrow-rounded";
import { Ks, KsButton, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { useButtonPlaces } from "@/widgets/useButtonPlaces";
import type { WorkOrder } from "./MaintenanceApi";
import { orderLine, priorityPill, statusPill } from "./maintenanceWording";
import { useAdvanceOrder } from "./useMaintenance";

/** The next step for each status. */
const steps = new Map([
  ["in_progress", { label: () => S.worComplete, icon: DoneIcon, color: Ks.palette.success }],
  ["open", { label: () => S.worStart, icon: StartIcon, color: undefined }],
]);

export const OrderCard = ({ order }: { order: WorkOrder }) => {
  const advance = useAdvanceOrder();
  const { title = S.worOrder, status, priority } = order;
  const { label, color } = priorityPill(priority);
  // No step matches an order that is done, so none is current then.
  const places = useButtonPlaces([...steps.keys()], (next) => next === status);
  return (
    <ItemCard
      icon={WrenchIcon}
      color={color}
      title={title}
      line={orderLine(order)}
      trailing={<KsStatusPill dot label={label} color={color} />}
      status={<KsStatusPill {...statusPill(status)} />}
      buttons={places.map((place) => {
        // The `!` relies on the places being keys of `steps`. This `label` is a function and hides
        // the priority's label above.
        const { label, ...look } = steps.get(place)!;
        // One action serves both buttons, so only the current one may show that it is busy.
        const isNext = place === status;
        return (
          <KsButton
            key={place}
            look="text"
            {...look}
            gone={!isNext}
            busy={isNext && advance.isBusy()}
            onClick={() => void advance.run(order)}
          >
            {label()}
          </KsButton>
        );
      })}
    />
  );
};
