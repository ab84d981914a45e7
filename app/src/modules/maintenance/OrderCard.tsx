import WrenchIcon from "~icons/material-symbols/build-outline-rounded";
import DoneIcon from "~icons/material-symbols/check-circle-outline-rounded";
import StartIcon from "~icons/material-symbols/play-arrow-rounded";
import { Ks, KsButton, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import type { WorkOrder } from "./MaintenanceApi";
import { orderLine, priorityPill, statusPill } from "./maintenanceWording";
import { useAdvanceOrder } from "./useMaintenance";

export const OrderCard = ({ order }: { order: WorkOrder }) => {
  const advance = useAdvanceOrder();
  const { title = S.worOrder, status, priority } = order;
  const { label, color } = priorityPill(priority);
  const step =
    status === "open"
      ? { icon: StartIcon, children: S.worStart }
      : { icon: DoneIcon, children: S.worComplete, color: Ks.palette.success };
  return (
    <ItemCard
      icon={WrenchIcon}
      color={color}
      title={title}
      line={orderLine(order)}
      trailing={<KsStatusPill dot label={label} color={color} />}
      status={<KsStatusPill {...statusPill(status)} />}
      buttons={
        status !== "done" && (
          <KsButton look="text" {...step} busy={advance.isBusy()} onClick={() => void advance.run(order)} />
        )
      }
    />
  );
};
