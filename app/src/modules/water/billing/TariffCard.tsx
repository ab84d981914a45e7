import TariffIcon from "~icons/material-symbols/request-quote-outline-rounded";
import {
  Ks,
  KsButton,
  KsCard,
  KsFieldRow,
  KsForm,
  KsNumberField,
  KsSelect,
  KsSkeleton,
} from "@/config/themes";
import { S } from "@/generated/S";
import { CardHead } from "@/widgets/CardHead";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "../WaterPage.module.css";
import type { Tariff } from "./BillingApi";
import type { Edits, useTariff } from "./useTariff";

type Props = ReturnType<typeof useTariff>;

const days = Array.from({ length: 28 }, (_, at) => ({ value: at + 1, label: String(at + 1) }));

/** It has no form until the tariff is known, so that nothing is saved over it. */
export const TariffCard = (props: Props) => (
  <KsCard className={styles.stack}>
    <CardHead icon={TariffIcon} color={Ks.palette.accent} title={S.wtTariff} />
    <Loaded small load={props.stored} failedTitle={S.egTariffFailed} skeleton={<KsSkeleton height={256} />}>
      {(tariff) => <TariffForm tariff={tariff} {...props} />}
    </Loaded>
  </KsCard>
);

function TariffForm({ tariff, edits, edit, save }: Props & { tariff: Tariff }) {
  const shown: Edits = { ...tariff, ...edits };
  const submit = () => {
    const { ratePerKl, fixedCharge = 0, taxPct = 0, budget = 0, cycleDay = 1 } = shown;
    if (ratePerKl !== undefined)
      void save.run({ currency: tariff.currency, ratePerKl, fixedCharge, taxPct, budget, cycleDay });
  };
  const amount = (name: keyof Edits) => ({
    min: 0,
    value: shown[name],
    onChange: (value: number | undefined) => edit({ [name]: value }),
  });
  return (
    <KsForm onSubmit={submit}>
      <KsFieldRow least={11}>
        <KsNumberField needed label={S.wtRate} {...amount("ratePerKl")} />
        <KsNumberField label={S.wtFixed} {...amount("fixedCharge")} />
      </KsFieldRow>
      <KsFieldRow least={11}>
        <KsNumberField label={S.wtTax} {...amount("taxPct")} />
        <KsNumberField label={S.wtBudgetField} {...amount("budget")} />
      </KsFieldRow>
      <KsSelect
        label={S.wtCycleDay}
        options={days}
        value={shown.cycleDay}
        // The website may have set a later day, which stays until another is chosen.
        placeholder={String(shown.cycleDay)}
        onChange={(cycleDay) => edit({ cycleDay })}
      />
      <KsButton type="submit" busy={save.isBusy()}>
        {S.wtSaveTariff}
      </KsButton>
    </KsForm>
  );
}
