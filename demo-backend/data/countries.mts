/**
 * Lists countries with their phone masks and derives each flag's path from the code, so "KZ" gets
 * flag-kz.svg; two share phone code 7.
 */
export const COUNTRIES = [
  { code: 'RU', name: 'Россия', phone_code: '7', mask: '+7 (***) ***-**-**' },
  {
    code: 'KZ',
    name: 'Казахстан',
    phone_code: '7',
    mask: '+7 (***) ***-**-**',
  },
  {
    code: 'BY',
    name: 'Беларусь',
    phone_code: '375',
    mask: '+375 (**) ***-**-**',
  },
].map((country) => ({
  ...country,
  image_url: `/pictures/flag-${country.code.toLowerCase()}.svg`,
}));
