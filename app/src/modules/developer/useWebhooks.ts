/*
 * Loads the webhooks together with the events on offer, and supplies the actions for their cards.
 * `edit` opens the sheet and then shows the secret it may return; the other three are actions that
 * each send one request for one webhook. They share the list's key, so a webhook stays busy until
 * its new state has been loaded.
 */
import { ksConfirmLoss } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { DeveloperApi, developerKeys, type Webhook } from "./DeveloperApi";
import { devWhy } from "./developerWording";
import { showOnce } from "./ShowOnceDialog";
import { showWebhookSheet } from "./WebhookSheet";

/**
 * Derived from the hook, so the card's props follow whatever the hook returns.
 */
export type Webhooks = ReturnType<typeof useWebhooks>;

const key = developerKeys.webhooks;

export const useWebhooks = () => {
  const list = useLoad({ key, load: ({ backend }) => DeveloperApi.webhooks(backend) });

  /** Without a webhook, a new one. */
  const edit = async (webhook?: Webhook) => {
    const value = await showWebhookSheet(webhook, list.data?.offered ?? []);
    if (value) await showOnce({ title: S.devSecret, value, note: S.devSecretNow });
  };

  // Sends the opposite of the listed state and nothing else, so the name, address and events
  // aren't part of the request. A second tap before the reload would send the same value again,
  // which the busy state prevents.
  const toggle = useAction({
    run: ({ id, enabled }: Webhook, { backend }) =>
      DeveloperApi.changeWebhook(backend, id, { enabled: !enabled }),
    failed: (error) => devWhy(error, S.devUpdateFailed),
    busyUntilReloaded: key,
  });

  const test = useAction({
    run: ({ id }: Webhook, { backend }) => DeveloperApi.testWebhook(backend, id),
    // A request that succeeds can still report a failed delivery, so the answer picks the message.
    // `failed` below is for a request that itself went wrong.
    done: (isDelivered) => (isDelivered ? S.devTestOk : S.devTestFailed),
    failed: (error) => devWhy(error, S.devTestFailed),
    busyUntilReloaded: key,
  });

  const remove = useAction({
    confirm: ({ name }: Webhook) => ksConfirmLoss(S.devDeleteTitle, S.devDeleteMsg(name)),
    run: ({ id }, { backend }) => DeveloperApi.deleteWebhook(backend, id),
    failed: (error) => devWhy(error, S.devDeleteFailed),
    busyUntilReloaded: key,
  });

  return { list, edit, toggle, test, remove };
};
