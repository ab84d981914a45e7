/*
 * Edits the tariff: currency, flat price, carbon factor and the windows with a price of their own.
 * `TariffFields` keeps no state and hands up only the part that changed. `TariffCard` passes that
 * to `save` of `useTariffForm`, which puts it into the cached tariff and sends it, so there is no
 * save button. The new value then comes back down through the loaded tariff.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-outline-rounded";
import {
  KsButton,
  KsCard,
  KsFieldRow,
  KsFormProblem,
  KsNote,
  KsNumberField,
  KsSelect,
  KsSkeleton,
  KsSwitchTile,
} from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { currencySymbol, currencySymbols } from "./localTariff";
import { eveningWindow, type Tariff } from "./Tariff";
import styles from "./TariffCard.module.css";
import { TouRow } from "./TouRow";
import { useTariffForm } from "./useTariff";

const carbonUnit = "kg CO₂/kWh";
/**
 * Built from the same map that `currencySymbol` reads, giving labels such as "INR (₹)". A stored
 * currency outside that map has no option here, and its price label gets an empty symbol.
 */
const currencies = [...currencySymbols].map(([value, symbol]) => ({ value, label: `${value} (${symbol})` }));

export const tariffPlaceholder = <KsSkeleton height={160} radius={22} />;

export const TariffCard = () => {
  // `isRefused` holds only while changes are unsaved and no save is running, so the problem and
  // its button disappear during another try.
  const { load, isRefused, save } = useTariffForm();
  // The retry calls `save` through an arrow function, because handing `save` over directly would
  // pass the click event as the change. Without an argument it sends the changes that are still
  // unsaved.
  return (
    <Loaded small load={load} failedTitle={S.egTariffFailed} skeleton={tariffPlaceholder}>
      {(tariff) => (
        <KsCard gap={12}>
          <TariffFields tariff={tariff} onChange={save} />
          {isRefused && (
            <div className={styles.refused}>
              <KsFormProblem text={S.wtSaveFailed} />
              <KsButton look="text" onClick={() => save()}>
                {S.tryAgain}
              </KsButton>
            </div>
          )}
        </KsCard>
      )}
    </Loaded>
  );
};

/**
 * Changes are merged one level deep, so a change to the windows must carry the whole list. `with`,
 * `toSpliced` and the spread build a new array each time and leave the one in the query cache
 * untouched.
 */
function TariffFields({ tariff, onChange }: { tariff: Tariff; onChange: (change: Partial<Tariff>) => void }) {
  const { touEnabled, touWindows } = tariff;
  const symbol = currencySymbol(tariff.currency);
  // An emptied number field reports undefined, which is not passed on, so the tariff keeps its
  // last number, while 0 is a valid price and does go through. Switching the windows off only
  // hides them: the list stays in the tariff. A window added at a flat rate of 8 starts as 18 to
  // 22 at 12.
  return (
    <>
      <KsFieldRow least={12.5}>
        <KsSelect
          label={S.egCurrency}
          options={currencies}
          value={tariff.currency}
          onChange={(currency) => onChange({ currency })}
        />
        <KsNumberField
          label={S.egRate(symbol)}
          min={0}
          value={tariff.rate}
          onChange={(rate) => rate !== undefined && onChange({ rate })}
        />
        <KsNumberField
          label={carbonUnit}
          min={0}
          value={tariff.co2}
          onChange={(co2) => co2 !== undefined && onChange({ co2 })}
        />
      </KsFieldRow>
      <KsSwitchTile
        dense
        icon={ScheduleIcon}
        title={S.egTou}
        contentPadding={0}
        value={touEnabled}
        onChanged={(on) => onChange({ touEnabled: on })}
      />
      {touEnabled && (
        <>
          {touWindows.map((window, at) => (
            <TouRow
              // oxlint-disable-next-line react/no-array-index-key -- A window has nothing but its place.
              key={at}
              window={window}
              symbol={symbol}
              onChange={(changed) => onChange({ touWindows: touWindows.with(at, changed) })}
              onRemove={() => onChange({ touWindows: touWindows.toSpliced(at, 1) })}
            />
          ))}
          <KsButton
            look="text"
            icon={AddIcon}
            className={styles.add}
            onClick={() => onChange({ touWindows: [...touWindows, eveningWindow(tariff)] })}
          >
            {S.egAddWindow}
          </KsButton>
          <KsNote text={S.egTouNote} />
        </>
      )}
    </>
  );
}
