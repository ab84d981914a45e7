import { useState } from "react";
import { KsFilterChips, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveOver } from "@/widgets/form/saveOver";
import styles from "./developer.module.css";
import { DeveloperApi, developerKeys, type Webhook, type WebhookDraft } from "./DeveloperApi";
import { devWhy } from "./developerWording";

interface Props {
  /** Without one, a new webhook. */
  webhook: Webhook | undefined;
  /** The events that can be chosen. */
  offered: readonly string[];
}

/** Gives the signing secret of a new webhook. */
export const showWebhookSheet = (webhook: Props["webhook"], offered: Props["offered"]) =>
  openLayer<string>((layer) => <WebhookSheet layer={layer} webhook={webhook} offered={offered} />);

const WebhookSheet = ({ layer, webhook, offered }: Props & { layer: LayerHandle<string> }) => {
  const { backend } = useServices();
  const [name, setName] = useState(webhook?.name ?? "");
  const [url, setUrl] = useState(webhook?.url ?? "");
  const [events, setEvents] = useState([...new Set(webhook?.events)]);
  const draft = { name: name.trim(), url: url.trim(), events };

  const save = async () => {
    if (!webhook) return DeveloperApi.createWebhook(backend, draft);
    const { id, name, url, events } = webhook;
    return saveOver<WebhookDraft, string>({
      before: { name, url, events },
      edited: draft,
      read: async () => (await DeveloperApi.webhooks(backend)).webhooks.find((one) => one.id === id),
      async write({ name, url, events }) {
        await DeveloperApi.changeWebhook(backend, id, { name, url, events });
        return "";
      },
      saveAsNew: (edited) => DeveloperApi.createWebhook(backend, edited),
    });
  };
  return (
    <FormSheet
      layer={layer}
      title={webhook ? S.devEditWebhook : S.devNewWebhook}
      saveLabel={webhook ? S.wtSave : S.igCreate}
      onSave={save}
      failure={(error) => devWhy(error, S.devSaveFailed)}
      reloads={[developerKeys.webhooks]}
    >
      <KsTextField
        label={S.wtName}
        autoComplete="off"
        problem={draft.name ? undefined : S.devNameUrl}
        value={name}
        onChange={setName}
      />
      <KsTextField
        label={S.devEndpoint}
        // oxlint-disable-next-line app/visible-text -- The same in every language.
        placeholder="https://…"
        inputMode="url"
        dir="ltr"
        autoCapitalize="none"
        autoComplete="off"
        spellCheck={false}
        problem={draft.url ? undefined : S.devNameUrl}
        value={url}
        onChange={setUrl}
      />
      {offered.length > 0 && (
        <div className={styles.events}>
          <h3 className={styles.name}>{S.devEvents}</h3>
          <p className={styles.line}>{S.devNoneSelected}</p>
          <KsFilterChips<string>
            wrap
            label={S.devEvents}
            options={offered.map((value) => ({ value, label: value }))}
            value={events}
            onChange={setEvents}
          />
        </div>
      )}
    </FormSheet>
  );
};
