import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import WebhookIcon from "~icons/material-symbols/webhook-rounded";
import { Ks, KsButton, KsCard, KsIconButton, KsIconChip, KsSpinner, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./developer.module.css";
import type { Webhook } from "./DeveloperApi";
import { webhookLine } from "./developerWording";
import type { Webhooks } from "./useWebhooks";

export const WebhookCard = ({ webhook, actions }: { webhook: Webhook; actions: Webhooks }) => {
  const { id, name, url, enabled, failCount } = webhook;
  const { edit, toggle, test, remove } = actions;
  const isBusy = [toggle, test, remove].some((action) => action.isBusy(id));
  return (
    <article aria-label={name}>
      <KsCard>
        <div className={styles.head}>
          <KsIconChip icon={WebhookIcon} color={enabled ? Ks.palette.accent : "var(--ks-text-lo)"} />
          <div className={styles.words}>
            <h2 className={styles.name}>
              <bdi>{name}</bdi>
            </h2>
            <p className={`${styles.line} ${styles.address}`}>
              <bdi>{url}</bdi>
            </p>
          </div>
          <span className={styles.control}>
            {isBusy ? (
              <KsSpinner size={18} label={S.ksLoading} />
            ) : (
              <KsSwitch semanticLabel={name} value={enabled} onChanged={() => void toggle.run(webhook)} />
            )}
          </span>
        </div>
        <p
          className={`${styles.line} ${styles.summary}`}
          style={failCount > 0 ? { color: Ks.ink(Ks.palette.warning) } : undefined}
        >
          {webhookLine(webhook)}
        </p>
        <div className={styles.buttons}>
          <KsButton look="text" icon={SendIcon} disabled={isBusy} onClick={() => void test.run(webhook)}>
            {S.devTest}
          </KsButton>
          <KsButton look="text" icon={EditIcon} onClick={() => void edit(webhook)}>
            {S.edit}
          </KsButton>
          <KsIconButton
            icon={DeleteIcon}
            label={S.delete}
            style={{ color: "var(--ks-danger)" }}
            onClick={() => void remove.run(webhook)}
          />
        </div>
      </KsCard>
    </article>
  );
};
