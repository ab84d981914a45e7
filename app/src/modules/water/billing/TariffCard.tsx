/*
 * Lets people edit the water tariff: rate, fixed charge, tax, budget and the day on which the
 * cycle starts. The form loads the stored tariff, keeps edits in a draft, and writes the complete
 * tariff back on submit. Fields change the draft through the form, so the inputs hold no state of
 * their own. The currency can't be edited here, but travels through the draft so that saving sends
 * it back.
 */
import TariffIcon from "~icons/material-symbols/request-quote-outline-rounded";
import {
  Ks,
  KsButton,
  KsCard,
  KsFieldRow,
  KsForm,
  KsFormProblem,
  KsNumberField,
  KsSelect,
  KsSkeleton,
} from "@/config/themes";
import { S } from "@/generated/S";
import { CardHead } from "@/widgets/CardHead";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm, type Form } from "@/widgets/form/useForm";
import { Loaded } from "@/widgets/page/Loaded";
import { waterKeys } from "../waterKeys";
import { defaultWaterTariff, fetchWaterTariff, putWaterTariff, type WaterTariff } from "./WaterBillingApi";

/**
 * Stops at 28, the last day that every month has. The index starts at 0, hence the added 1.
 */
const days = Array.from({ length: 28 }, (_, at) => ({ value: at + 1, label: String(at + 1) }));

/** An amount is undefined while its field holds no number. */
type Draft = Omit<Partial<WaterTariff>, "currency"> & Pick<WaterTariff, "currency">;

/** No form until the tariff is loaded, so that it isn't overwritten with defaults. */
export const TariffCard = () => {
  const form = useForm<Draft>({
    about: waterKeys.tariff,
    blank: defaultWaterTariff,
    ...saveOver<Draft, unknown>({
      read: ({ backend }) => fetchWaterTariff(backend),
      // The defaults replace undefined, so a cleared budget is sent as 0, which `BillCard` treats
      // as having no budget to show. A missing cycle day becomes 1.
      write: (
        { currency, ratePerKl = 0, fixedCharge = 0, taxPct = 0, budget = 0, cycleDay = 1 },
        { backend },
      ) => putWaterTariff(backend, { currency, ratePerKl, fixedCharge, taxPct, budget, cycleDay }),
    }),
    done: S.wtTariffSaved,
    // The error is ignored here: each failed save gives the same text.
    failed: () => S.wtSaveFailed,
    reloads: [waterKeys.bill],
  });
  return (
    <KsCard gap={12}>
      <CardHead icon={TariffIcon} color={Ks.palette.accent} title={S.wtTariff} />
      <Loaded small load={form.load} failedTitle={S.egTariffFailed} skeleton={<KsSkeleton height={256} />}>
        {(shown) => <TariffForm shown={shown} form={form} />}
      </Loaded>
    </KsCard>
  );
};

function TariffForm({ shown, form }: { shown: Draft; form: Form<Draft> }) {
  // Builds the props that the number fields share, so a field can't show one amount and change
  // another. The type leaves out the currency, which is no number.
  const amount = (name: keyof Draft & keyof Omit<WaterTariff, "currency">) => ({
    min: 0,
    value: shown[name],
    // Starts from the draft as it is at that moment, so the other fields keep their edits.
    // Clearing a field stores undefined rather than 0, which lets it stay empty until the form is
    // saved.
    onChange: (value: number | undefined) => form.change((now) => ({ ...now, [name]: value })),
  });
  return (
    <KsForm onSubmit={() => void form.save()}>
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
        onChange={(cycleDay) => form.change({ cycleDay })}
      />
      <KsFormProblem text={form.problem} />
      <KsButton type="submit" busy={form.saving}>
        {S.wtSaveTariff}
      </KsButton>
    </KsForm>
  );
}
