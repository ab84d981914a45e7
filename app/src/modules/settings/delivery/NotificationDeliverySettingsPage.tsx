import CheckIcon from "~icons/material-symbols/check-rounded";
import {
  KsCheckbox,
  KsFab,
  KsFieldRow,
  KsGroup,
  KsNote,
  KsSwitchTile,
  KsTextField,
  KsTimeField,
} from "@/config/themes";
import { S } from "@/generated/S";
import { foreignZone } from "@/utils/zones";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import styles from "../settings.module.css";
import { CategoryGroup } from "./CategoryGroup";
import { ownZone, type Delivery } from "./DeliveryApi";
import { ndPhoneOk, phoneHint, timeOf } from "./deliveryWording";
import { PhoneNotificationsCard } from "./PhoneNotificationsCard";
import { TelegramGroup } from "./TelegramGroup";
import { TestGroup } from "./TestGroup";
import { useDelivery, type Choosing } from "./useDelivery";

/** What reaches the user, and by which channel. */
export function NotificationDeliverySettingsPage() {
  const { load, edits, dirty, change, isSaving, save } = useDelivery();
  const choicesOf = (delivery: Delivery) => ({ ...delivery.choices, ...edits });
  const { data } = load;
  const fab = dirty && data && (
    <KsFab label={S.wtSave} icon={CheckIcon} busy={isSaving} onTap={() => save(choicesOf(data))} />
  );
  return (
    <KsPage wide title={S.ndTitle} subtitle={S.ndSubtitle} load={load} fab={fab}>
      {(delivery) => {
        const choosing = { choices: choicesOf(delivery), change };
        return (
          <>
            <PhoneNotificationsCard />
            <Columns>
              <Column>
                <CategoryGroup delivery={delivery} {...choosing} />
                <KsNote text={S.ndLockNote} />
              </Column>
              <Column>
                <QuietHours {...choosing} />
                <PhoneGroup delivery={delivery} {...choosing} />
                <TelegramGroup isLinked={delivery.telegramLinked} showAtOnce={load.showAtOnce} />
                <TestGroup dirty={dirty} phones={delivery.pushDevices} />
              </Column>
            </Columns>
          </>
        );
      }}
    </KsPage>
  );
}

function QuietHours({ choices: { quietStart, quietEnd, timezone }, change }: Choosing) {
  const isOn = quietStart !== null && quietEnd !== null;
  const zone = foreignZone(timezone);
  return (
    <KsGroup title={S.ndQuiet}>
      <KsSwitchTile
        title={S.ndQuietPhone}
        subtitle={S.ndQuietBody}
        value={isOn}
        onChanged={(on) =>
          change(
            on
              ? { quietStart: "22:00", quietEnd: "07:00", timezone: ownZone() }
              : { quietStart: null, quietEnd: null },
          )
        }
      />
      {isOn && (
        <div className={styles.fields}>
          <KsFieldRow>
            <KsTimeField
              label={S.wdFrom}
              helper={zone}
              value={timeOf(quietStart)}
              onChange={(time) => change({ quietStart: time })}
            />
            <KsTimeField
              label={S.wdTo}
              helper={zone}
              value={timeOf(quietEnd)}
              onChange={(time) => change({ quietEnd: time })}
            />
          </KsFieldRow>
        </div>
      )}
    </KsGroup>
  );
}

const PhoneGroup = ({ delivery, choices, change }: Choosing & { delivery: Delivery }) => (
  <KsGroup title={S.ndPhoneWa}>
    <div className={styles.fields}>
      <KsTextField
        type="tel"
        autoComplete="tel"
        label={S.ndPhone}
        placeholder={delivery.profilePhone ?? "+91 98765 43210"}
        helper={phoneHint(delivery, choices)}
        error={ndPhoneOk(choices.phone) ? undefined : S.ndPhoneBad}
        value={choices.phone}
        onChange={(phone) => change({ phone })}
      />
      <KsCheckbox
        label={S.ndWaAgree}
        helper={S.ndWaBody}
        checked={choices.whatsappOptIn}
        onChange={(whatsappOptIn) => change({ whatsappOptIn })}
      />
    </div>
  </KsGroup>
);
