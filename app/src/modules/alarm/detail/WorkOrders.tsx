import OrderIcon from "~icons/material-symbols/assignment-outline-rounded";
import { Ks, KsGroup, KsRow, KsStatusPill } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import type { AlarmWorkOrder } from "../AlarmTimeline";
import { orderLine, orderStatus } from "./workOrderWording";

/** Most alarms have none, so no skeleton shows while they load. */
export const WorkOrders = ({ orders }: { orders: Load<readonly AlarmWorkOrder[]> }) => (
  <Loaded small load={orders} skeleton={null} empty={null} failedTitle={S.alWorkOrders}>
    {(all) => (
      <KsGroup title={S.alWorkOrders}>
        {all.map((order) => (
          <KsRow
            key={order.id ?? order.title}
            icon={OrderIcon}
            tint={Ks.palette.warning}
            title={order.title}
            subtitle={orderLine(order)}
            trailing={<KsStatusPill {...orderStatus(order)} dot />}
          />
        ))}
      </KsGroup>
    )}
  </Loaded>
);
