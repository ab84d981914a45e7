/*
 * Opens a form that creates a webhook or changes an existing one, and closes with a text for the
 * caller: the signing secret of a new webhook. `draftOf` reduces a webhook to the fields that can
 * be edited, `useForm` holds the draft, and the presence of `webhook` decides how it is saved.
 * Both ways go through `DeveloperApi`, and the list of webhooks is loaded again afterwards.
 */
import type { JsonObject } from "@kestrin/client";
import { KsFilterChips, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import styles from "./developer.module.css";
import { DeveloperApi, developerKeys, type Webhook, type WebhookDraft } from "./DeveloperApi";
import { devWhy } from "./developerWording";

interface Props {
  /** Without one, a new webhook. */
  webhook: Webhook | undefined;
  /** The events that can be chosen. */
  offered: readonly string[];
}

/**
 * Without an argument it gives an empty draft. From a webhook it takes just the editable fields,
 * so that the id, the state and the failure count don't enter the form. Repeated events are
 * dropped in order: a, b, a becomes a, b.
 */
const draftOf = ({ name, url, events }: WebhookDraft = { name: "", url: "", events: [] }): WebhookDraft => ({
  name,
  url,
  events: [...new Set(events)],
});

/** Gives the signing secret of a new webhook. */
export const showWebhookSheet = (webhook: Props["webhook"], offered: Props["offered"]) =>
  openLayer<string>((layer) => <WebhookSheet layer={layer} webhook={webhook} offered={offered} />);

const WebhookSheet = ({ layer, webhook, offered }: Props & { layer: LayerHandle<string> }) => {
  const { backend } = useServices();
  const known = draftOf(webhook);
  // Saving reads the list afresh from the server, as the one on the page may be out of date by
  // then.
  const webhooks = async () => (await DeveloperApi.webhooks(backend)).webhooks;
  const create = (draft: WebhookDraft) => DeveloperApi.createWebhook(backend, draft);
  // The lost answer had the signing secret, which comes only once.
  const replace = ({ id }: JsonObject, draft: WebhookDraft) =>
    DeveloperApi.deleteWebhook(backend, String(id)).then(() => create(draft));
  // A webhook left behind by an attempt without an answer can't be adopted, as its secret is lost.
  // Both cases therefore use `replace`, which waits for the deletion before it creates the webhook
  // again and so obtains a new secret.
  const add = saveNew(create, { list: webhooks, correct: replace, answerFor: replace });
  const form = useForm<WebhookDraft, string>({
    about: ["webhook", webhook?.id],
    known,
    ...(webhook
      ? saveOver({
          // There is no call for a single webhook, so it is picked from the list by its id. The
          // result is undefined if the list no longer has it.
          read: async () => (await webhooks()).filter(({ id }) => id === webhook.id).map(draftOf)[0],
          // A change yields no secret, so its reply is dropped and the caller has nothing to show.
          write: (draft) => DeveloperApi.changeWebhook(backend, webhook.id, draft).then(() => ""),
          saveAsNew: add,
        })
      : { save: add }),
    failed: (error) => devWhy(error, S.devSaveFailed),
    reloads: [developerKeys.webhooks],
  });
  const { name, url, events } = form.draft;
  // The name and address are checked without outer blanks, just as `DeveloperApi` sends them, so a
  // name of blanks alone counts as missing. Where no events are offered, the choice is hidden and
  // the draft keeps the events it had.
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={webhook ? S.devEditWebhook : S.devNewWebhook}
      saveLabel={webhook ? S.wtSave : S.igCreate}
    >
      <KsTextField
        label={S.wtName}
        autoComplete="off"
        problem={name.trim() ? undefined : S.devNameUrl}
        {...form.field("name")}
      />
      <KsTextField
        label={S.devEndpoint}
        // oxlint-disable-next-line app/visible-text -- The same in every language.
        placeholder="https://…"
        inputMode="url"
        autoComplete="off"
        problem={url.trim() ? undefined : S.devNameUrl}
        {...form.field("url")}
      />
      {offered.length > 0 && (
        <div className={styles.events}>
          <h3 className={styles.name}>{S.devEvents}</h3>
          <p className={styles.line}>{S.devNoneSelected}</p>
          <KsFilterChips<string>
            wrap
            label={S.devEvents}
            options={offered.map((value) => ({ value, label: value }))}
            value={[...events]}
            onChange={(events) => form.change({ events })}
          />
        </div>
      )}
    </FormSheet>
  );
};
