import type { PushNotification } from "@kestrin/client";
import DoneAllIcon from "~icons/material-symbols/done-all-rounded";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import { KsAppearIn, KsChoiceChips, KsEmptyState, KsIconButton } from "@/config/themes";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { idOf } from "@/widgets/idOf";
import { KsPage } from "@/widgets/page/KsPage";
import styles from "./notification.module.css";
import { NotificationCard } from "./NotificationCard";
import { isUnread, useInbox } from "./useInbox";

const isAlarm = ({ type }: PushNotification) => /ALARM|DEVICE|ACTIVITY/.test(type);

const filters = {
  all: () => true,
  unread: isUnread,
  alarms: isAlarm,
  system: (notification: PushNotification) => !isAlarm(notification),
};

export function KestrinNotificationsPage() {
  const { load, rest, unread, markRead, markAllRead, remove } = useInbox();
  const [filter, setFilter] = useVisitState<keyof typeof filters>("filter", "all");
  const subtitle = () => {
    if (unread > 0 && load.data) return S.ntfUnread(unread);
    if (load.error !== undefined) return undefined;
    return load.data ? S.ntfCaughtUp : S.alLoading;
  };

  return (
    <KsPage
      wide
      title={S.notifications(2)}
      subtitle={subtitle()}
      actions={
        <>
          {unread > 0 && (
            <KsIconButton
              icon={DoneAllIcon}
              label={S.ntfMarkAll}
              busy={markAllRead.isBusy()}
              onClick={() => void markAllRead.run()}
            />
          )}
          <KsIconButton
            icon={SettingsIcon}
            label={S.ntfDelivery}
            onClick={() => navigateTo("/notificationDelivery")}
          />
        </>
      }
      top={
        <KsChoiceChips
          label={S.a11yFilter}
          options={[
            { value: "all", label: S.chfAll },
            { value: "unread", label: S.unread },
            { value: "alarms", label: S.whAlarms },
            { value: "system", label: S.dhbSystem },
          ]}
          value={filter}
          onChange={setFilter}
        />
      }
      load={{ ...load, data: load.data?.filter(filters[filter]) }}
      failedTitle={S.ntLoadFailed}
      empty={<KsEmptyState icon={BellIcon} title={S.ntfNothing} message={rest} />}
    >
      {(visible) => (
        <div className={styles.cards}>
          {visible.map((notification, index) => (
            <KsAppearIn key={idOf(notification)} index={index} className={styles.place}>
              <NotificationCard
                notification={notification}
                onRead={(id) => void markRead.run(id)}
                onRemove={(id) => void remove.run({ id, wasUnread: isUnread(notification) })}
              />
            </KsAppearIn>
          ))}
          {rest && <p>{rest}</p>}
        </div>
      )}
    </KsPage>
  );
}
