/*
 * Shows API keys and webhooks on two tabs that share a subtitle, a refresh and a place for the add
 * button. Each hook brings a list and its actions; the page gives the list to `Loaded` and the
 * actions to the cards. Both hooks run whichever tab is open, so the subtitle can count both
 * lists.
 */
import { useState } from "react";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import WebhookIcon from "~icons/material-symbols/webhook-rounded";
import { KsCard, KsFab, KsNote, KsSkeletonList, KsTabs } from "@/config/themes";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { devWhy } from "./developerWording";
import { KeyCard } from "./KeyCard";
import { useApiKeys } from "./useApiKeys";
import { useWebhooks } from "./useWebhooks";
import { WebhookCard } from "./WebhookCard";

type Tab = "keys" | "webhooks";

const states = {
  skeleton: <KsSkeletonList count={5} />,
  why: (error: unknown) => devWhy(error, S.devBackendDown),
};

/** API keys and webhooks. Each tab loads, and fails, independently. */
export const DeveloperPage = () => {
  const [tab, setTab] = useState<Tab>("keys");
  const keys = useApiKeys();
  const hooks = useWebhooks();

  // A list without data drops out, while an empty one still counts, since an empty array is
  // truthy. With 3 keys and webhooks that failed to load, the subtitle has the keys alone.
  const counts = [
    keys.list.data && S.devKeysN(keys.list.data.length),
    hooks.list.data && S.devHooksN(hooks.list.data.webhooks.length),
  ].filter(Boolean);
  // A list that failed without data isn't loading, so one failure doesn't hold the subtitle at the
  // loading text.
  const isLoading = [keys, hooks].some(({ list }) => !list.data && list.error === undefined);
  // There is no button until the tab's list has loaded: the webhook sheet needs the offered
  // events, which come in the same reply.
  const fab =
    tab === "keys"
      ? keys.list.data && <KsFab label={S.devNewKeyShort} onTap={() => void keys.create()} />
      : hooks.list.data && <KsFab label={S.devNewWebhook} onTap={() => void hooks.edit()} />;

  // The webhooks' data also holds the offered events, so `Loaded` gets a copy of the load with the
  // array alone. A refresh reloads the hidden tab's list too.
  return (
    <KsPage
      title={S.devTitle}
      subtitle={isLoading ? S.alLoading : counts.join(" · ")}
      bottom={
        <KsTabs<Tab>
          label={S.devTitle}
          options={[
            { value: "keys", label: S.devApiKeys },
            { value: "webhooks", label: S.devWebhooks },
          ]}
          value={tab}
          onChange={setTab}
        />
      }
      onRefresh={() => Promise.all([keys.list.reload(), hooks.list.reload()])}
      fab={fab}
    >
      {tab === "keys" ? (
        <Loaded
          {...states}
          load={keys.list}
          empty={
            <KsCard>
              <KsNote icon={KeyIcon} text={S.devNoKeys} />
            </KsCard>
          }
        >
          {(all) => all.map((key) => <KeyCard key={key.id} apiKey={key} revoke={keys.revoke} />)}
        </Loaded>
      ) : (
        <Loaded
          {...states}
          load={{ ...hooks.list, data: hooks.list.data?.webhooks }}
          empty={
            <KsCard>
              <KsNote icon={WebhookIcon} text={S.devNoHooks} />
            </KsCard>
          }
        >
          {(all) => all.map((webhook) => <WebhookCard key={webhook.id} webhook={webhook} actions={hooks} />)}
        </Loaded>
      )}
    </KsPage>
  );
};
