/*
 * Links the user's Telegram chat and unlinks it. Linking merely opens an address from the backend;
 * the user finishes in the chat, so the new state arrives with a later reload by the page.
 * Unlinking is done once the backend replies, and is reported through `onChange`. The page owns
 * the state and hands it back as `isLinked`.
 */
import SendIcon from "~icons/material-symbols/send-outline-rounded";
import { Ks, KsButton, KsGroup, KsNote, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { openLink } from "@/platform/openLink";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { DeliveryApi, type Delivery } from "./DeliveryApi";
import { channelName } from "./deliveryWording";

export type Links = Partial<Pick<Delivery, "telegramLinked" | "pushDevices">>;

interface Props {
  isLinked: boolean;
  onChange: (links: Links) => void;
  onReload: () => Promise<void>;
}

export function TelegramGroup({ isLinked, onChange, onReload }: Props) {
  const { backend, client } = useServices();
  const mayControl = whoMayControl(useViewer());

  const connect = useAction({
    async run() {
      // A viewer who may not control devices sends no token, so the chat is linked without that
      // right. The note below the group is chosen by the same flag.
      const body = mayControl ? { ovRefreshToken: client.getRefreshToken() ?? "" } : {};
      const link = await DeliveryApi.linkTelegram(backend, body);
      // The returned sentence is what `done` shows. A missing address and a link that doesn't open
      // therefore end up there, while `failed` gets only what was thrown.
      if (!link) return S.ndTelegramMissing;
      return (await openLink(link)) ? S.ndTelegramStart : S.ndTelegramFailed;
    },
    done: (sentence) => sentence,
    failed: (error) =>
      whyNotDone(error, S.ndTelegramFailed, { telegram_not_configured: S.ndTelegramMissing }),
  });
  const disconnect = useAction({
    async run() {
      await DeliveryApi.unlinkTelegram(backend);
      // Shows the row as unlinked before the reload has an answer. The page's reload swallows its
      // own failure, so it can't make a finished unlink look failed.
      onChange({ telegramLinked: false });
      await onReload();
    },
    done: S.ndTelegramGone,
    failed: S.ndTelegramUnlinkFailed,
  });

  return (
    <>
      <KsGroup title={channelName("telegram")}>
        <KsRow
          icon={SendIcon}
          tint={isLinked ? Ks.palette.success : undefined}
          title={isLinked ? S.ndConnected : S.ndNotConnected}
          trailing={
            <KsButton
              look="text"
              busy={connect.isBusy() || disconnect.isBusy()}
              onClick={() => void (isLinked ? disconnect : connect).run()}
            >
              {isLinked ? S.ndDisconnect : S.pvConnect}
            </KsButton>
          }
        />
      </KsGroup>
      <KsNote text={mayControl ? S.ndTelegramBody : S.ndTelegramBodyAlerts} />
    </>
  );
}
