import { readEntityId } from "./ids";
import { integer, object, optional, text, type Reader } from "./read";

/** The head that platform records share; spread into a record's own fields with the reader of its id. */
export const baseData = <Id>(readId: Reader<Id>) => ({
  id: optional(readId),
  createdTime: optional(integer),
});

export const additionalInfoBased = <Id>(readId: Reader<Id>) => ({
  ...baseData(readId),
  additionalInfo: optional(object),
});

export const contactBased = <Id>(readId: Reader<Id>) => ({
  ...additionalInfoBased(readId),
  country: optional(text),
  state: optional(text),
  city: optional(text),
  address: optional(text),
  address2: optional(text),
  zip: optional(text),
  phone: optional(text),
  email: optional(text),
});

export const entityInfo = { id: readEntityId, name: text };
