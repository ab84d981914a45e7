/*
 * Shows the linked voice assistants beside the devices they can control. A single load fills both
 * columns, and a single action does the unlinking for the assistant cards and for the card of
 * older links. Each press passes an id to that action, which asks for confirmation, sends the
 * request and words the outcome. The action names the same cache key as the load, so the two have
 * to stay in step. The first column is left out when there are neither assistants nor older links.
 */
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import OpenIcon from "~icons/material-symbols/open-in-new-rounded";
import {
  Ks,
  KsButton,
  KsCard,
  KsGroup,
  KsLine,
  KsRow,
  KsSectionHeader,
  KsSkeletonList,
  ksConfirm,
} from "@/config/themes";
import { useIsOld } from "@/core/data/pageAge";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { navigateTo } from "@/utils/appRouter";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { EndlessList } from "@/widgets/EndlessList";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { OnlinePill } from "@/widgets/NowPill";
import { AssistantCard } from "./AssistantCard";
import { knownAssistants } from "./knownAssistants";
import styles from "./links.module.css";
import { VoiceLinksApi, type LinkId, type VoiceLinks } from "./VoiceLinksApi";

/**
 * "unrecorded" stands for the older links as a group and has no entry in `knownAssistants`, so it
 * must be told apart before a name is looked up. Both cases share the same body text and the
 * danger look.
 */
const askToUnlink = (id: LinkId) =>
  ksConfirm({
    ...(id === "unrecorded"
      ? { title: S.ivAskOlder, confirmLabel: S.ivRemove }
      : { title: S.ivAskUnlink(knownAssistants[id].name), confirmLabel: S.ivUnlink }),
    message: S.ivAskUnlinkBody,
    danger: true,
  });

export function IntegrationsPage() {
  const links = useLoad({ key: VoiceLinksApi.key, load: ({ backend }) => VoiceLinksApi.load(backend) });
  // The buttons share this action, so the id is what tells them apart: with "alexa" running,
  // `isBusy("alexa")` concerns that card and `isBusy("unrecorded")` the card of older links.
  const unlink = useAction({
    idOf: (id: LinkId) => id,
    confirm: askToUnlink,
    // The id becomes the last part of the path, as in `/api/voice/alexa`. The older links go the
    // same way, as `/api/voice/unrecorded`.
    run: (id, { backend }) => VoiceLinksApi.unlink(backend, id),
    // The first argument, the result of the request, isn't needed: the id alone decides the text,
    // with the same split as in `askToUnlink`.
    done: (_, id) => (id === "unrecorded" ? S.ivOlderRemoved : S.ivUnlinked(knownAssistants[id].name)),
    // The fixed sentence says what failed, and the reason drawn from the error follows as a second
    // sentence.
    failed: (error) => `${S.ivNotUnlinked}. ${whyNotDone(error, S.tryAgain)}`,
    busyUntilReloaded: VoiceLinksApi.key,
  });

  return (
    <KsPage
      title={S.ksIntegrations}
      subtitle={S.ivBody}
      wide
      load={links}
      skeleton={<KsSkeletonList count={3} />}
      failedTitle={S.ivLoadFailed}
      why={S.tryAgain}
    >
      {({ assistants, unrecorded, devices }) => (
        <Columns>
          {(assistants.length > 0 || unrecorded > 0) && (
            <Column>
              {assistants.length > 0 && <KsSectionHeader title={S.ivTitle} />}
              {assistants.map((assistant) => (
                <AssistantCard
                  key={assistant.id}
                  assistant={assistant}
                  busy={unlink.isBusy(assistant.id)}
                  onUnlink={() => void unlink.run(assistant.id)}
                />
              ))}
              {unrecorded > 0 && (
                <KsCard className={styles.older}>
                  <p>{S.ivUnrecorded(unrecorded)}</p>
                  <KsButton
                    look="text"
                    danger
                    busy={unlink.isBusy("unrecorded")}
                    onClick={() => void unlink.run("unrecorded")}
                  >
                    {S.ivRemove}
                  </KsButton>
                </KsCard>
              )}
            </Column>
          )}
          <Column>
            <KsSectionHeader title={S.ivCanControl} />
            <DevicesCard devices={devices} />
            <KsGroup>
              <KsRow
                icon={OpenIcon}
                title={S.plOpenWeb}
                subtitle={S.ivWebMore}
                onTap={() => navigateTo(webAppLink("/integrations", S.ksIntegrations))}
              />
            </KsGroup>
          </Column>
        </Columns>
      )}
    </KsPage>
  );
}

/**
 * The paragraph at the end is there in both cases: below a filled list it gives the sync hint, and
 * with no devices it is the card's whole content.
 */
const DevicesCard = ({ devices }: Pick<VoiceLinks, "devices">) => {
  // A chip is green when its device is online and the page's data isn't old. Once the data is old,
  // a device last reported online gets the same grey as an offline one, while the pill still
  // receives the reported value.
  const isOld = useIsOld();
  return (
    <KsCard gap={14} className={styles.devices}>
      {devices.length > 0 && (
        <EndlessList items={devices} gap={14}>
          {({ name, online }) => (
            <KsLine gap={10} className={styles.device}>
              <ChipIcon color={online && !isOld ? Ks.palette.success : "var(--ks-text-lo)"} />
              <span className={styles.name}>{name}</span>
              <OnlinePill online={online} />
            </KsLine>
          )}
        </EndlessList>
      )}
      <p>{devices.length > 0 ? S.ivSyncHint : S.ivNothingYet}</p>
    </KsCard>
  );
};
