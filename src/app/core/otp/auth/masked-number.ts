/** A phone number as much of it as its owner needs to recognise it. */
export const maskedNumber = (phoneNo: string): string => phoneNo.replace(/.{5}$/, '*****');
