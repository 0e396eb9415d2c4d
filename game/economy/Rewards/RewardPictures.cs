namespace Kestrune.Data;

/// <summary>Maps rewards to their sprite names and balances.</summary>
public static class RewardPictures
{
    extension(CurrencyPrice reward)
    {
        /// <summary>The name of its inline sprite.</summary>
        public string SpriteName => reward.CurrentCurrency == Currency.PhotoGifts ? reward.GiftsPhotoType.ToString() : reward.CurrentCurrency.ToString();
    }

    extension(ProgressManager progressManager)
    {
        /// <summary>The current balances of these rewards, by sprite name. Tickets and experience are left out.</summary>
        public Dictionary<string, int> GetBalances(IEnumerable<CurrencyPrice> rewards)
        {
            var balances = new Dictionary<string, int>();
            foreach (var reward in rewards)
            {
                if (reward.CurrentCurrency == Currency.PhotoGifts)
                    balances[reward.SpriteName] = progressManager.GetPhotoGiftsCount(reward.GiftsPhotoType);
                else if (reward.CurrentCurrency is Currency.Coins or Currency.Gifts or Currency.Energy or Currency.EventPoints)
                    balances[reward.SpriteName] = progressManager.GetCurrencyCount(reward.CurrentCurrency);
            }

            return balances;
        }
    }
}
