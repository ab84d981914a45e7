/*
 * Shows a chip for each pair of category and channel, and turns a tap into a new muted map for
 * change. The map holds what is switched off, so a chip is selected when its channel is not in it,
 * and a category without an entry takes all its channels.
 */
import LockIcon from "~icons/material-symbols/lock-outline";
import { KsChip, KsChipRow, KsGroup } from "@/config/themes";
import { S } from "@/generated/S";
import { toggled } from "@/utils/toggled";
import styles from "./delivery.module.css";
import type { Category, Choosing, Delivery } from "./DeliveryApi";
import { channelName, ndCategoryName } from "./deliveryWording";

/** Each kind of notice with the channels that it may take. */
export function CategoryGroup({ delivery, choices, change }: Choosing & { delivery: Delivery }) {
  const flip = (category: string, channel: string) => {
    // A category whose list becomes empty is removed from the map. With only email muted for a
    // category, tapping email gives an empty list, so its key goes; tapping another channel
    // instead leaves both in the list.
    const { [category]: before = [], ...others } = choices.muted;
    const after = toggled(before, channel);
    change({ muted: after.length > 0 ? { ...others, [category]: after } : others });
  };
  const chip = ({ id, locked }: Category, channel: string) => {
    // Without the agreement the chip is disabled and unselected, but the muted map stays as it is,
    // so earlier choices show again once people agree.
    const lacksAgreement = channel === "whatsapp" && !choices.whatsappOptIn;
    // Being locked is tested first and wins over a missing agreement: such a chip is selected and
    // has no onTap.
    const look = locked.includes(channel)
      ? { icon: LockIcon, selected: true, check: false }
      : {
          selected: !lacksAgreement && !choices.muted[id]?.includes(channel),
          disabled: lacksAgreement,
          onTap: () => flip(id, channel),
        };
    return (
      <KsChip key={channel} {...look}>
        {channelName(channel)}
      </KsChip>
    );
  };
  return (
    <KsGroup title={S.ndAbout}>
      {delivery.categories.map((category) => (
        <section key={category.id} className={styles.category}>
          <h3>{ndCategoryName(category)}</h3>
          <KsChipRow wrap label={ndCategoryName(category)}>
            {delivery.channels.map((channel) => chip(category, channel))}
          </KsChipRow>
        </section>
      ))}
    </KsGroup>
  );
}
