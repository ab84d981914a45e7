/*
 * Shows one webhook as a card with its address, events and recent failures, and the controls to
 * switch, test, edit and delete it. The card keeps no state of its own: it draws the webhook from
 * the list and hands that same object to the actions of `useWebhooks`.
 */
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import WebhookIcon from "~icons/material-symbols/webhook-rounded";
import { Ks, KsButton, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import { ItemCard } from "@/widgets/cards/ItemCard";
import styles from "./developer.module.css";
import type { Webhook } from "./DeveloperApi";
import { webhookLine } from "./developerWording";
import type { Webhooks } from "./useWebhooks";

export const WebhookCard = ({ webhook, actions }: { webhook: Webhook; actions: Webhooks }) => {
  const { id, name, url, enabled, failCount } = webhook;
  const { edit, toggle, test, remove } = actions;
  // An action on this webhook marks the whole card as busy, while other cards stay usable. `edit`
  // isn't among them, since it is a plain function that opens a sheet and has no `isBusy`.
  const isBusy = [toggle, test, remove].some((action) => action.isBusy(id));
  // The switch shows the state from the list, not the tapped one. Its new value is ignored,
  // because `toggle` derives the opposite from the webhook itself: one that is enabled is sent
  // `enabled: false`.
  return (
    <ItemCard
      icon={WebhookIcon}
      color={enabled ? Ks.palette.accent : "var(--ks-text-lo)"}
      title={name}
      line={url}
      busy={isBusy}
      trailing={<KsSwitch semanticLabel={name} value={enabled} onChanged={() => void toggle.run(webhook)} />}
      buttons={
        <>
          <KsButton look="text" icon={SendIcon} disabled={isBusy} onClick={() => void test.run(webhook)}>
            {S.devTest}
          </KsButton>
          <KsButton look="text" icon={EditIcon} onClick={() => void edit(webhook)}>
            {S.edit}
          </KsButton>
        </>
      }
      onDelete={() => void remove.run(webhook)}
    >
      <p className={styles.line} style={failCount > 0 ? { color: Ks.ink(Ks.palette.warning) } : undefined}>
        {webhookLine(webhook)}
      </p>
    </ItemCard>
  );
};
