/*
 * Holds the economy part of a civil services question bank as one constant data object, with no
 * functions and no work beyond building it when the module loads. Topics contain subtopics, and
 * each subtopic joins study notes, multiple-choice questions and short concept cards on the same
 * subject. The long notes come from a neighbouring module, so only questions and cards are edited
 * here. Assertion-and-reason questions take both their option list and their answer from shared
 * constants, which keeps that wording in one place. The type import is erased at compile time and
 * serves only to check the object's shape.
 */
import type { SampleMain } from '../format';
import {
  budgetNotes,
  financialInclusionNotes,
  gstNotes,
  monetaryPolicyNotes,
  nationalIncomeNotes,
  planningNotes,
  tradeNotes,
} from './economyNotes';
import { explains, onlyAssertion, onlyReason, reasonOptions } from './reasonOptions';

/**
 * Each answer repeats an option's text, not its position, so options can be reordered freely, but
 * rewording one means changing both. Match and chronology keys depend on the labels inside the
 * question: '3, 1, 4, 2' stands for 1934, 1944, 1950, 1952, so renumbering the events invalidates
 * every option. Numerical distractors are worked slips, so new figures need new distractors: 900 −
 * 60 − 20 − 110 + 30 gives 740, while subtracting the subsidies gives 680 and adding the 20 gives
 * 780. Likewise 14,000 is the fiscal deficit before the 11,000 interest comes off. Where material
 * stands among a subtopic's keys makes no difference to its value.
 */
export const economy: SampleMain = {
  title: 'Indian Economy',
  topics: [
    {
      title: 'National Income and Planning',
      subTopics: [
        {
          title: 'National Income Accounting',
          material: nationalIncomeNotes,
          questions: [
            {
              question:
                "Who made the first known estimate of India's national income, in the nineteenth century?",
              options: ['V. K. R. V. Rao', 'Dadabhai Naoroji', 'P. C. Mahalanobis', 'D. R. Gadgil'],
              answer: 'Dadabhai Naoroji',
              explanation:
                "Dadabhai Naoroji worked out the national income for 1867–68 and used it to show how British rule drained India's wealth. V. K. R. V. Rao's more scientific estimates followed in the twentieth century.",
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                "Consider the following statements about India's gross domestic product:\n1. It includes the output of foreign-owned factories in India.\n2. It includes the wages that Indian residents earn abroad.\n3. It leaves out the price paid for a second-hand car.\nWhich of these are correct?",
              options: ['1 and 2 only', '2 and 3 only', '1 and 3 only', 'All of the above'],
              answer: '1 and 3 only',
              explanation:
                'GDP measures what is produced within the country in the period, whoever owns the factory. Wages earned abroad enter gross national product instead, and a used car was already counted in the year in which it was made.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
            {
              question:
                'Match List I with List II:\nList I – Measure\nA. Gross national product\nB. Net domestic product\nC. GDP deflator\nD. Per capita income\nList II – How it is found\ni. National income divided by population\nii. GDP less depreciation\niii. GDP plus net factor income from abroad\niv. Nominal GDP divided by real GDP',
              options: [
                'A-iii, B-ii, C-iv, D-i',
                'A-ii, B-iii, C-iv, D-i',
                'A-iii, B-ii, C-i, D-iv',
                'A-iv, B-ii, C-iii, D-i',
              ],
              answer: 'A-iii, B-ii, C-iv, D-i',
              explanation:
                '"National" adds net factor income from abroad, and "net" takes away depreciation. The deflator compares GDP at current prices with GDP at constant prices, so it shows how far prices have risen.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                "A country's GDP at market prices is ₹900 crore. Depreciation is ₹60 crore, net factor income from abroad is minus ₹20 crore, indirect taxes are ₹110 crore and subsidies are ₹30 crore. What is its net national product at factor cost?",
              options: ['₹680 crore', '₹740 crore', '₹780 crore', '₹900 crore'],
              answer: '₹740 crore',
              explanation:
                'Net national product at market prices is 900 − 60 − 20 = 820. Factor cost leaves out indirect taxes and adds subsidies: 820 − 110 + 30 = 740.',
              difficulty: 'HARD',
              type: 'NUMERICAL',
            },
          ],
          cards: [
            {
              concept: 'Gross domestic product (GDP)',
              detail:
                'The market value of all final goods and services produced within a country in a period, whoever owns the producers.',
            },
            {
              concept: 'How does GNP differ from GDP?',
              detail:
                'Gross national product adds net factor income from abroad: what residents earn abroad less what non-residents earn here.',
            },
            {
              concept: 'Gross value added (GVA)',
              detail:
                'The value of output less the value of the goods and services used up in making it.',
            },
            {
              concept: 'Real GDP',
              detail:
                'GDP valued at the prices of a base year, so that only changes in quantity show.',
            },
            {
              concept: 'Transfer payment',
              detail:
                'Money received without giving a good or service in return, such as an old-age pension or a scholarship. It is no part of national income.',
            },
            {
              concept: 'From market prices to factor cost',
              detail: 'Take away indirect taxes and add subsidies.',
            },
          ],
        },
        {
          title: 'Planning in India',
          material: planningNotes,
          questions: [
            {
              question: 'On 1 January 2015 the Planning Commission gave way to _____.',
              options: ['NITI Aayog', 'Finance Commission', 'GST Council', 'Inter-State Council'],
              answer: 'NITI Aayog',
              explanation:
                'A cabinet resolution of that day set up NITI Aayog as a policy think tank. Unlike the Planning Commission, it does not hand out plan funds to the states.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Consider the following statements about the five-year plans of India:\n1. The First Plan put farming and irrigation first.\n2. The Second Plan stressed heavy industry.\n3. The Twelfth Plan was the last one.\nWhich of these are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: 'All of the above',
              explanation:
                'The First Plan (1951–56) gave priority to agriculture and irrigation, the Second (1956–61) followed the Mahalanobis model of heavy industry, and no plan followed the Twelfth, which ended in 2017.',
              difficulty: 'EASY',
              type: 'STATEMENT',
            },
            {
              question:
                'Assertion (A): No five-year plan was running in India from 1966 to 1969.\nReason (R): Wars, drought and a lack of resources had delayed the Fourth Plan.',
              options: reasonOptions,
              answer: explains,
              explanation:
                'The wars of 1962 and 1965 and two years of drought left too little money for a five-year plan. Three annual plans filled the gap, which is known as the plan holiday.',
              difficulty: 'MEDIUM',
              type: 'ASSERTION_REASON',
            },
            {
              question:
                'Which of the following does not belong to the group of steel plants built under the Second Five Year Plan?',
              options: ['Bhilai', 'Rourkela', 'Bokaro', 'Durgapur'],
              answer: 'Bokaro',
              explanation:
                'Bhilai, Rourkela and Durgapur were built in the Second Plan years with Soviet, West German and British help. Bokaro came later: its company was founded in 1964.',
              difficulty: 'MEDIUM',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                "Arrange these events in the order in which they took place, the earliest first:\n1. Leading industrialists publish the Bombay Plan\n2. The National Development Council is formed\n3. Visvesvaraya's book Planned Economy for India appears\n4. The Planning Commission is set up",
              options: ['1, 3, 4, 2', '3, 1, 2, 4', '3, 1, 4, 2', '1, 3, 2, 4'],
              answer: '3, 1, 4, 2',
              explanation:
                'Visvesvaraya wrote in 1934, the Bombay Plan appeared in 1944, the Planning Commission was set up in 1950 and the National Development Council in 1952.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'Planning Commission',
              detail:
                'Set up in March 1950 by a cabinet resolution, with the Prime Minister as chairperson. It was neither a constitutional nor a statutory body.',
            },
            {
              concept: 'Mahalanobis model',
              detail:
                'The strategy of the Second Plan: invest first in heavy industry that makes machines, so that later growth is faster.',
            },
            {
              concept: 'Plan holiday',
              detail:
                'The years 1966 to 1969, when annual plans took the place of a five-year plan.',
            },
            {
              concept: 'Rolling plan',
              detail:
                'A plan revised every year in the light of results. The Janata government tried it from 1978 to 1980.',
            },
            {
              concept: 'Indicative planning',
              detail:
                'Planning that sets goals and guides private business instead of directing it. India turned to it with the Eighth Plan (1992–97).',
            },
            {
              concept: 'Who chairs NITI Aayog?',
              detail:
                'The Prime Minister. Its Governing Council brings together the chief ministers and the heads of the Union territories.',
            },
          ],
        },
      ],
    },
    {
      title: 'Money and Banking',
      subTopics: [
        {
          title: 'Monetary Policy and Inflation',
          questions: [
            {
              question:
                "Under the framework adopted in 2016, by which index is the Reserve Bank's inflation target measured?",
              options: [
                'Wholesale Price Index',
                'Index of Industrial Production',
                'Producer Price Index',
                'Consumer Price Index',
              ],
              answer: 'Consumer Price Index',
              explanation:
                'The target was set as 4 per cent a year by the Consumer Price Index, with two points of room on either side. The Wholesale Price Index leaves out services, on which households spend much of their money.',
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Consider the following statements about the Monetary Policy Committee:\n1. It has six members.\n2. The Governor of the Reserve Bank chairs it.\n3. The Finance Minister breaks a tie.\nWhich of these are correct?',
              options: ['1 and 2 only', '1 and 3 only', '2 and 3 only', 'All of the above'],
              answer: '1 and 2 only',
              explanation:
                'Three members come from the Reserve Bank and three are appointed by the Union government. In a tie the Governor has a second, casting vote; the Finance Minister is not a member.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Consider the following statements:\n1. A higher cash reserve ratio leaves banks less to lend.\n2. Bond sales by the Reserve Bank add money to the banks.\n3. A higher repo rate makes loans dearer.\nWhich of these is/are incorrect?',
              options: ['1 only', '2 only', '3 only', '1 and 3 only'],
              answer: '2 only',
              explanation:
                'When the Reserve Bank sells bonds, the buyers pay it, and that money leaves the banking system. It adds money by buying bonds.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Match List I with List II:\nList I – Term\nA. Disinflation\nB. Deflation\nC. Stagflation\nD. Hyperinflation\nList II – What happens\ni. Prices rise while output stands still\nii. The general price level falls\niii. Prices rise at a runaway pace\niv. Prices rise more slowly than before',
              options: [
                'A-ii, B-iv, C-i, D-iii',
                'A-iv, B-ii, C-iii, D-i',
                'A-iv, B-ii, C-i, D-iii',
                'A-ii, B-iv, C-iii, D-i',
              ],
              answer: 'A-iv, B-ii, C-i, D-iii',
              explanation:
                'In disinflation prices still rise, only more slowly: from 8 per cent a year to 5, say. Only in deflation do they fall.',
              difficulty: 'MEDIUM',
              type: 'MATCH',
            },
            {
              question:
                'Assertion (A): Unexpected inflation harms those who have borrowed at a fixed rate of interest.\nReason (R): Inflation lowers the real value of a fixed sum of money.',
              options: reasonOptions,
              answer: onlyReason,
              explanation:
                'Borrowers at a fixed rate gain, because they repay in money that buys less than the money they borrowed. It is the lenders who lose.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Repo rate',
              detail:
                'The rate at which the Reserve Bank lends to banks for a short time against government securities.',
            },
            {
              concept: 'Cash reserve ratio (CRR)',
              detail:
                'The share of its deposits that a bank must keep as cash with the Reserve Bank.',
            },
            {
              concept: 'Statutory liquidity ratio (SLR)',
              detail:
                'The share of its deposits that a bank must hold itself in cash, gold or approved securities.',
            },
            {
              concept: 'Open market operations',
              detail:
                'The Reserve Bank buys government securities to add money to the system and sells them to take money out.',
            },
            {
              concept: 'Demand-pull and cost-push inflation',
              detail:
                'Demand-pull: too much money chases too few goods. Cost-push: dearer inputs, such as oil, push prices up.',
            },
            {
              concept: 'Base effect',
              detail:
                'Inflation looks high or low because the prices of a year ago were unusually low or high.',
            },
          ],
          material: monetaryPolicyNotes,
        },
        {
          title: 'Banking and Financial Inclusion',
          material: financialInclusionNotes,
          questions: [
            {
              question:
                'The scheme of 2014 that offers every household a basic bank account is the Pradhan Mantri _____ Yojana.',
              options: ['Suraksha Bima', 'Jan Dhan', 'Jeevan Jyoti', 'Mudra'],
              answer: 'Jan Dhan',
              explanation:
                'The Pradhan Mantri Jan Dhan Yojana was launched in August 2014. Suraksha Bima and Jeevan Jyoti are insurance schemes, and Mudra gives loans to very small businesses.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question:
                'Arrange these events in the order in which they took place:\n1. Fourteen large banks are nationalised\n2. The Imperial Bank becomes the State Bank of India\n3. NABARD is founded\n4. The first regional rural banks open',
              options: ['2, 1, 4, 3', '1, 2, 4, 3', '2, 1, 3, 4', '2, 4, 1, 3'],
              answer: '2, 1, 4, 3',
              explanation:
                'The State Bank of India dates from 1955, the nationalisation of fourteen banks from 1969, the first regional rural banks from 1975 and NABARD from 1982.',
              difficulty: 'MEDIUM',
              type: 'CHRONOLOGY',
            },
            {
              question:
                'Match List I with List II:\nList I – Committee\nA. Narasimham Committee of 1991\nB. Tarapore Committee of 1997\nC. Sivaraman Committee of 1979\nD. Nachiket Mor Committee of 2013\nList II – Subject\ni. Credit for farming and rural development\nii. Capital account convertibility of the rupee\niii. Reform of the financial system\niv. Financial services for low-income households',
              options: [
                'A-ii, B-iii, C-i, D-iv',
                'A-iii, B-ii, C-iv, D-i',
                'A-iv, B-ii, C-i, D-iii',
                'A-iii, B-ii, C-i, D-iv',
              ],
              answer: 'A-iii, B-ii, C-i, D-iv',
              explanation:
                "The Narasimham Committee opened the banking reforms of the 1990s, and the Sivaraman Committee's work led to NABARD. The Mor Committee's report was followed by the licensing of payments banks.",
              difficulty: 'HARD',
              type: 'MATCH',
            },
            {
              question:
                "Consider the following statements about payments banks under the Reserve Bank's licensing guidelines of 2014:\n1. They may issue credit cards.\n2. They may accept savings deposits.\n3. They may give home loans.\nWhich of these is/are correct?",
              options: ['1 and 2 only', '2 and 3 only', '2 only', 'All of the above'],
              answer: '2 only',
              explanation:
                'Payments banks were designed for small savings and payments. They may take deposits up to a limit and issue debit cards, but they may not lend, and a credit card is a loan.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
          ],
          cards: [
            {
              concept: 'Financial inclusion',
              detail:
                'Access for everybody, at a fair cost, to bank accounts, payments, credit, insurance and pensions.',
            },
            {
              concept: 'NABARD',
              detail:
                'The National Bank for Agriculture and Rural Development, founded in 1982. It refinances the banks that lend in villages.',
            },
            {
              concept: 'Priority sector lending',
              detail:
                'Banks must give a set share of their loans to sectors such as farming, small enterprises, education and housing for the poor.',
            },
            {
              concept: 'Non-performing asset (NPA)',
              detail:
                'As a rule, a loan on which interest or principal has been overdue for more than 90 days.',
            },
            {
              concept: 'Bank nationalisation',
              detail: 'Fourteen large private banks in July 1969, six more in April 1980.',
            },
          ],
        },
      ],
    },
    {
      title: 'Public Finance and Foreign Trade',
      subTopics: [
        {
          title: 'Budget and Fiscal Policy',
          questions: [
            {
              question:
                'Which of the following does not belong to the group of capital receipts of the government?',
              options: [
                'Dividends from public companies',
                'Sale of shares in public companies',
                'Recovery of loans from states',
                'Borrowing from the market',
              ],
              answer: 'Dividends from public companies',
              explanation:
                'Dividends are revenue receipts: they neither create a debt nor use up an asset. Borrowing creates a debt, while selling shares and recovering loans reduce what the government owns.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                'Consider the following statements:\n1. The fiscal deficit counts borrowings among the receipts.\n2. The primary deficit leaves out interest payments.\n3. Interest payments are revenue expenditure.\nWhich of these are correct?',
              options: ['1 and 2 only', '1 and 3 only', 'All of the above', '2 and 3 only'],
              answer: '2 and 3 only',
              explanation:
                'The fiscal deficit is total expenditure less all receipts other than borrowings, so it shows how much must be borrowed. Counting borrowings as receipts would always make it vanish.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'A government spends ₹45,000 crore in all, of which ₹11,000 crore is interest. Its revenue receipts are ₹30,000 crore and its non-debt capital receipts ₹1,000 crore. What is its primary deficit?',
              options: ['₹3,000 crore', '₹4,000 crore', '₹14,000 crore', '₹15,000 crore'],
              answer: '₹3,000 crore',
              explanation:
                'The fiscal deficit is 45,000 − (30,000 + 1,000) = ₹14,000 crore. Without the interest of ₹11,000 crore, a primary deficit of ₹3,000 crore remains.',
              difficulty: 'MEDIUM',
              type: 'NUMERICAL',
            },
            {
              question:
                'Assertion (A): When the primary deficit is zero, the fiscal deficit equals the interest payments.\nReason (R): The primary deficit is the sum of the fiscal deficit and the interest payments.',
              options: reasonOptions,
              answer: onlyAssertion,
              explanation:
                'The primary deficit is the fiscal deficit less the interest payments, not their sum. When it is zero, the government borrows only as much as it pays in interest on old debt.',
              difficulty: 'HARD',
              type: 'ASSERTION_REASON',
            },
          ],
          cards: [
            {
              concept: 'Annual financial statement',
              detail:
                "The Constitution's name for the budget: Article 112 for the Union, Article 202 for a state.",
            },
            {
              concept: 'Fiscal deficit',
              detail:
                'Total expenditure less revenue receipts and non-debt capital receipts: the amount the government has to borrow.',
            },
            {
              concept: 'Revenue deficit',
              detail:
                'Revenue expenditure less revenue receipts. It means borrowing for everyday expenses.',
            },
            {
              concept: 'Vote on account',
              detail:
                'An advance grant under Article 116 that lets the government spend for part of the year until the budget is passed.',
            },
            {
              concept: 'FRBM Act',
              detail:
                'The Fiscal Responsibility and Budget Management Act, 2003, which binds the Union government to limits for its deficit.',
            },
            {
              concept: 'Crowding out',
              detail:
                'Heavy government borrowing raises interest rates, so that private firms borrow and invest less.',
            },
          ],
          material: budgetNotes,
        },
        {
          title: 'Taxes and GST',
          questions: [
            {
              question:
                'GST rates are recommended by the GST _____, for which Article 279A of the Constitution provides.',
              options: ['Commission', 'Tribunal', 'Council', 'Authority'],
              answer: 'Council',
              explanation:
                'The GST Council consists of the Union Finance Minister, who chairs it, the Union minister of state for revenue or finance, and a minister from each state.',
              difficulty: 'EASY',
              type: 'FILL_BLANK',
            },
            {
              question: 'Which of the following does not belong to the group of direct taxes?',
              options: ['Income tax', 'Corporation tax', 'Capital gains tax', 'Value added tax'],
              answer: 'Value added tax',
              explanation:
                'The seller pays value added tax but passes it on to the buyer in the price, which makes it an indirect tax. The other three are borne by the person or company that pays them.',
              difficulty: 'EASY',
              type: 'ODD_ONE_OUT',
            },
            {
              question:
                "Consider the following statements about GST:\n1. It replaced the basic customs duty.\n2. The states' share goes by where goods are consumed.\n3. Traders get credit for tax paid on inputs.\nWhich of these is/are incorrect?",
              options: ['1 only', '2 only', '3 only', '2 and 3 only'],
              answer: '1 only',
              explanation:
                'Basic customs duty on imports stayed. GST replaced taxes such as central excise, service tax and state VAT on most goods, and it follows consumption, not production.',
              difficulty: 'MEDIUM',
              type: 'STATEMENT',
            },
            {
              question:
                'Arrange these tax reforms in the order in which they took place, the earliest first:\n1. Most states replace their sales tax with a value added tax\n2. The Union introduces MODVAT, a credit for excise paid on inputs\n3. GST replaces a range of central and state taxes\n4. The Union first levies a tax on services',
              options: ['4, 2, 1, 3', '2, 4, 1, 3', '2, 1, 4, 3', '4, 1, 2, 3'],
              answer: '2, 4, 1, 3',
              explanation:
                'MODVAT came in 1986, the service tax in 1994, value added tax in most states in 2005 and GST in 2017.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'Direct and indirect tax',
              detail:
                'A direct tax is borne by the one who pays it; an indirect tax is passed on to the buyer in the price.',
            },
            {
              concept: 'Progressive tax',
              detail: 'A tax whose rate rises with income, such as the income tax on persons.',
            },
            {
              concept: 'Input tax credit',
              detail:
                'A trader subtracts the GST already paid on purchases from the GST due on sales, so that tax is not charged on tax.',
            },
            {
              concept: 'CGST, SGST and IGST',
              detail:
                'A sale within a state bears central and state GST together; a sale from one state to another bears integrated GST.',
            },
            {
              concept: 'Cess',
              detail:
                'A levy for a stated purpose. Its proceeds are not shared with the states through the Finance Commission.',
            },
            {
              concept: 'Which amendment made GST possible?',
              detail: 'The Constitution (One Hundred and First Amendment) Act, 2016.',
            },
          ],
          material: gstNotes,
        },
        {
          title: 'External Trade and Payments',
          material: tradeNotes,
          questions: [
            {
              question: 'Which institution creates Special Drawing Rights?',
              options: [
                'World Bank',
                'World Trade Organization',
                'International Monetary Fund',
                'Asian Development Bank',
              ],
              answer: 'International Monetary Fund',
              explanation:
                "The International Monetary Fund created them in 1969 to add to its members' reserves. Their value rests on a basket of major currencies.",
              difficulty: 'EASY',
              type: 'DIRECT_FACT',
            },
            {
              question:
                'Match List I with List II:\nList I – Institution\nA. World Trade Organization\nB. Asian Development Bank\nC. New Development Bank\nD. International Monetary Fund\nList II – Seat\ni. Shanghai\nii. Washington\niii. Geneva\niv. Manila',
              options: [
                'A-ii, B-iv, C-i, D-iii',
                'A-iii, B-iv, C-i, D-ii',
                'A-iii, B-i, C-iv, D-ii',
                'A-iv, B-iii, C-i, D-ii',
              ],
              answer: 'A-iii, B-iv, C-i, D-ii',
              explanation:
                'The New Development Bank, founded by the BRICS countries, has its seat in Shanghai; the older Asian Development Bank sits in Manila.',
              difficulty: 'EASY',
              type: 'MATCH',
            },
            {
              question:
                "Consider the following statements about India's balance of payments:\n1. Remittances from Indians working abroad enter the current account.\n2. Exports of software services enter the capital account.\n3. Foreign direct investment enters the capital account.\nWhich of these are correct?",
              options: ['1 and 2 only', '2 and 3 only', 'All of the above', '1 and 3 only'],
              answer: '1 and 3 only',
              explanation:
                'The current account holds trade in goods and services, incomes and transfers such as remittances. The capital account, most of which the IMF now calls the financial account, holds what changes assets and debts abroad: investments and loans.',
              difficulty: 'HARD',
              type: 'STATEMENT',
            },
            {
              question:
                'Arrange these events in the order in which they took place, the earliest first:\n1. India passes the Special Economic Zones Act\n2. The General Agreement on Tariffs and Trade takes effect\n3. India passes the Foreign Exchange Management Act\n4. The World Trade Organization begins its work',
              options: ['2, 4, 3, 1', '2, 3, 4, 1', '4, 2, 3, 1', '2, 4, 1, 3'],
              answer: '2, 4, 3, 1',
              explanation:
                'The General Agreement took effect in 1948 and the World Trade Organization followed in 1995. The Foreign Exchange Management Act was passed in 1999 and the Special Economic Zones Act in 2005.',
              difficulty: 'HARD',
              type: 'CHRONOLOGY',
            },
          ],
          cards: [
            {
              concept: 'Balance of trade',
              detail:
                'Exports of goods less imports of goods. It is only one part of the balance of payments.',
            },
            {
              concept: 'Current account deficit',
              detail:
                'A country pays more abroad for goods, services, incomes and transfers than it receives. Capital from abroad or reserves must cover it.',
            },
            {
              concept: 'Devaluation and depreciation',
              detail:
                'Devaluation is a decision of the authorities under a fixed rate; depreciation is a fall in the market.',
            },
            {
              concept: 'Is the rupee convertible?',
              detail:
                'Fully on the current account since August 1994; on the capital account only in part.',
            },
            {
              concept: 'Direct and portfolio investment',
              detail:
                'A direct investor seeks a lasting say in a company; a portfolio investor buys shares or bonds for their return and can leave quickly.',
            },
          ],
        },
      ],
    },
  ],
};
